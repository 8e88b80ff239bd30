import type { Plugin } from 'rolldown'

type Patch = {
  /** The end of the file's path in its package */
  file: string
  /** Texts of the file, each with the one that takes its place */
  replacements: Record<string, string>
  /** Code that joins the file */
  appendedCode?: string
}

/**
 * A row that was scrolled past before it had been measured is taken to stand at its number times the average height,
 * which may be thousands of pixels from its neighbours. The list then changes its length under the customer, who can be
 * thrown back again and again and never gets to its end. Here it stands below the last row that has been measured.
 */
const listOffsetPatch: Patch = {
  file: 'react-native-web/dist/vendor/react-native/VirtualizedList/index.js',
  replacements: { 'offset: this._averageCellLength * index': 'offset: placeOfRow(this, index, props)' },
  appendedCode: `function placeOfRow(list, index, props) {
    for (let above = Math.min(index - 1, list._highestMeasuredFrameIndex); above >= 0; above--) {
      const row = above < props.getItemCount(props.data) && list._getFrameMetrics(above, props)
      if (row && row.index === above) return row.offset + row.length + list._averageCellLength * (index - above - 1)
    }
    return list._averageCellLength * index
  }`,
}

/**
 * Each file has the styles of all that it draws turned into rules as it loads: hundreds of them before the first
 * screen, for views that nobody sees yet. Here this happens when the first view wears a style.
 */
const lazyStylesPatch: Patch = {
  file: 'react-native-web/dist/exports/StyleSheet/index.js',
  replacements: {
    'compiledStyles = compileAndInsertAtomic(styleObj);': "compiledStyles = 'unworn';",
    'var compiledStyle = staticStyleMap.get(style);': `var compiledStyle = staticStyleMap.get(style);
      if (compiledStyle === 'unworn') staticStyleMap.set(style, (compiledStyle = compileAndInsertAtomic(style)));`,
  },
}

/** Browsers know "selected" for tabs and options only: a chosen button is a pressed one. */
const pressedButtonPatch: Patch = {
  file: 'react-native-web/dist/modules/createDOMProps/index.js',
  replacements: { "domProps['aria-selected'] =": "domProps[role === 'button' ? 'aria-pressed' : 'aria-selected'] =" },
}

/**
 * A covered screen takes no room, and everything on it would be told that it has become nothing: whoever comes back sees
 * texts and lines missing until all is measured again. On phones it keeps its measures.
 */
const layoutEventPatch: Patch = {
  file: 'react-native-web/dist/modules/useElementLayout/index.js',
  replacements: {
    "if (typeof onLayout === 'function') {":
      "if (typeof onLayout === 'function' && node.getClientRects().length > 0) {",
  },
}

const patches = [listOffsetPatch, lazyStylesPatch, pressedButtonPatch, layoutEventPatch]

/** What libraries do well on phones and badly in browsers. */
export const libraryPatches: Plugin = {
  name: 'library changes',
  transform: {
    filter: { id: patches.map(({ file }) => new RegExp(`/node_modules/${file.replaceAll('.', '\\.')}$`)) },
    handler(code, id) {
      const { replacements, appendedCode = '' } = patches.find(({ file }) => id.endsWith(file))!
      for (const [text, replacement] of Object.entries(replacements)) {
        if (!code.includes(text))
          throw new Error(`${id} is written in another way now: look whether it still needs a change.`)
        code = code.replace(text, () => replacement)
      }
      return { code: `${code}\n${appendedCode}` }
    },
  },
}
