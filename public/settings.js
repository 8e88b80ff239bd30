// During `npm run dev` the sandbox has its own port and serves its own settings.
document.write('<script src="http://localhost:8080/settings.js"></' + 'script>')
