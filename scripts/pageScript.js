// Stands in the page before the app, and in browsers of 2019 as well: nothing here is translated for them.

// What the app and its libraries use, and browsers have learned only in 2021 and 2022.
function addMissing(target, functions) {
  for (const name of Object.keys(functions))
    if (!target[name])
      Object.defineProperty(target, name, { value: functions[name], writable: true, configurable: true })
}
function at(index) {
  return this[index < 0 ? this.length + index : index]
}
addMissing(String.prototype, { at })
addMissing(Array.prototype, {
  at,
  findLast(isWanted) {
    return this[this.findLastIndex(isWanted)]
  },
  findLastIndex(isWanted) {
    let index = this.length - 1
    while (index >= 0 && !isWanted(this[index], index, this)) index--
    return index
  },
})
addMissing(Object, { hasOwn: (record, name) => Object.prototype.hasOwnProperty.call(record, name) })
addMissing(window, { structuredClone: value => JSON.parse(JSON.stringify(value)) })

// It fetches all that a part of the app needs side by side: browsers would learn of each file only from the one before
// it, and some never ask again for a file whose import has failed.
const fetched = {}

function fetchFile(name) {
  if (!fetched[name])
    fetched[name] = fetch(name)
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
window.importPart = async (...names) => {
  await Promise.all(names.map(fetchFile))
  return import(names[0])
}

const fetchAll = names => Promise.all(names.map(fetchFile)).catch(() => {}) // The import asks again.

// Who has signed in comes to the home screen first. It is fetched while the browser reads the first file.
const fetchHome = () => window.localStorage && localStorage.is_loggedin === 'true' && fetchAll(HOME_FILES)
const preload = document.querySelector('[rel=modulepreload]')
const preloadsModules = preload.relList.supports('modulepreload')
if (preloadsModules) preload.onload = fetchHome
else fetchAll(START_FILES).then(fetchHome)

const addScript = (src, type = '') =>
  new Promise((onload, onerror) => {
    document.body.append(Object.assign(document.createElement('script'), { src, type, onload, onerror }))
  })

/** Called when the page has been read. Without settings the app would know no platform: they are asked for until they come. */
window.startApp = async () => {
  while (!window.APP_SETTINGS) {
    await new Promise(resolve => setTimeout(resolve, 500))
    await addScript('/settings.js').catch(() => {})
  }
  if (!preloadsModules) await fetchAll(START_FILES)
  // Browsers remember that a module was lost: only a new page asks for it once more.
  await addScript(START_FILES[0], 'module').catch(() => document.getElementById('brand').classList.add('stuck'))
}
