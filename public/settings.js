// While the app reloads on change, the sandbox stands on a port of its own and tells its settings itself.
document.write('<script src="http://localhost:8080/settings.js"></' + 'script>')
