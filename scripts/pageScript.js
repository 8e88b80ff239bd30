// Runs in the page before the app, also in browsers of 2019. It isn't compiled, so use no newer syntax.

// Functions that the app and its libraries use, but browsers only have since 2021 or 2022.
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

// Loads all files of a part of the app in parallel. By itself, a browser discovers each file only in the previous one,
// and some browsers never retry an import that has failed.
const fetched = {}

function fetchFile(name) {
  if (!fetched[name])
    fetched[name] = fetch(name)
      .then(async reply => {
        if (!reply.ok) throw new Error(`${name} could not be fetched: ${reply.status}`)
        await reply.arrayBuffer() // Wait for the whole file, so that the import finds it in the cache.
      })
      .catch(error => {
        delete fetched[name]
        throw error
      })
  return fetched[name]
}

/** The first file is the one to import, the others are its dependencies. */
window.importPart = async (...names) => {
  await Promise.all(names.map(fetchFile))
  return import(names[0])
}

const fetchAll = names => Promise.all(names.map(fetchFile)).catch(() => {}) // The import tries again.

// Signed-in customers see the home screen first: load it while the browser parses the start files.
function fetchHome() {
  try {
    if (localStorage.is_loggedin === 'true') fetchAll(HOME_FILES)
  } catch {
    // The customer has blocked the storage.
  }
}
const preload = document.querySelector('[rel=modulepreload]')
const preloadsModules = preload.relList.supports('modulepreload')
if (preloadsModules) preload.onload = fetchHome
else fetchAll(START_FILES).then(fetchHome)

const addScript = (src, type = '') =>
  new Promise((onload, onerror) => {
    document.body.append(Object.assign(document.createElement('script'), { src, type, onload, onerror }))
  })

/** Called at the end of the page. The app can't start without settings, so it tries until they are loaded. */
window.startApp = async () => {
  for (let attempt = 0; !window.APP_SETTINGS; attempt++) {
    if (attempt === 1) console.error('The app waits for settings.js to set APP_SETTINGS.')
    await new Promise(resolve => setTimeout(resolve, 500))
    await addScript('/settings.js').catch(() => {})
  }
  if (!preloadsModules) await fetchAll(START_FILES)
  // Browsers don't retry a module that has failed to load. The customer has to reload the page.
  await addScript(START_FILES[0], 'module').catch(() => document.getElementById('brand').classList.add('stuck'))
}
