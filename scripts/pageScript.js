// Stands in the page before the app. It fetches all that a part of the app needs side by side: browsers would learn of
// each file only from the one before it, and some never ask again for a file whose import has failed.
const fetched = {}

function fetchFile(name) {
  fetched[name] ??= fetch(name)
    .then(async reply => {
      if (!reply.ok) throw new Error(`${name} could not be fetched: ${reply.status}`)
      await reply.arrayBuffer() // Only a file that has come whole is kept for the import.
    })
    .catch(error => {
      delete fetched[name]
      throw error
    })
  return fetched[name]
}

/** The first file is the part itself. */
globalThis.importPart = async (...names) => {
  await Promise.all(names.map(fetchFile))
  return import(names[0])
}

// Who has signed in comes to the home screen first. It is fetched while the browser reads the first file.
document.querySelector('[rel=modulepreload]').onload = () => {
  if (window.localStorage?.is_loggedin === 'true') for (const name of HOME_FILES) fetchFile(name).catch(() => {})
}
