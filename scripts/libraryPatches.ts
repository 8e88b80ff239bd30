import type { Plugin } from 'rolldown'

type Patch = {
  /** The end of the file's path */
  file: string
  /** Texts to replace */
  replacements: Record<string, string>
  /** Code to add at the end of the file */
  appendedCode?: string
}

/**
 * The list assumes that a row which was skipped before it was measured is at its number times the average height. That
 * can be thousands of pixels wrong: the list then changes its length, and the customer is thrown back and never reaches
 * the end. This places the row below the last measured one instead.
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
 * The library turns all styles of a file into CSS rules when the file loads: hundreds of rules before the first screen,
 * for views that are not visible yet. This does it when a style is first used.
 */
const lazyStylesPatch: Patch = {
  file: 'react-native-web/dist/exports/StyleSheet/index.js',
  replacements: {
    'compiledStyles = compileAndInsertAtomic(styleObj);': "compiledStyles = 'unworn';",
    'var compiledStyle = staticStyleMap.get(style);': `var compiledStyle = staticStyleMap.get(style);
      if (compiledStyle === 'unworn') staticStyleMap.set(style, (compiledStyle = compileAndInsertAtomic(style)));`,
  },
}

/** In browsers `aria-selected` is for tabs and options only, buttons need `aria-pressed`. */
const pressedButtonPatch: Patch = {
  file: 'react-native-web/dist/modules/createDOMProps/index.js',
  replacements: { "domProps['aria-selected'] =": "domProps[role === 'button' ? 'aria-pressed' : 'aria-selected'] =" },
}

/**
 * A hidden screen has no size, and the library reports that to all its views. When the customer returns, texts and
 * lines would be missing until everything is measured again. Phones don't report it either.
 */
const layoutEventPatch: Patch = {
  file: 'react-native-web/dist/modules/useElementLayout/index.js',
  replacements: {
    "if (typeof onLayout === 'function') {":
      "if (typeof onLayout === 'function' && node.getClientRects().length > 0) {",
  },
}

/** If a second finger touches the map during a drag, the library never reports where the drag has ended. */
const dragEndPatch: Patch = {
  file: 'leaflet/dist/leaflet-src.js',
  replacements: {
    '// Finish dragging to avoid conflict with touchZoom': 'this._moved = true; this.finishDrag(true);',
  },
}

const patches = [listOffsetPatch, lazyStylesPatch, pressedButtonPatch, layoutEventPatch, dragEndPatch]

/** Patches libraries that work well on phones but not in browsers. */
export const libraryPatches: Plugin = {
  name: 'library patches',
  transform: {
    filter: { id: patches.map(({ file }) => new RegExp(`/node_modules/${file.replaceAll('.', '\\.')}$`)) },
    handler(code, id) {
      const { replacements, appendedCode = '' } = patches.find(({ file }) => id.endsWith(file))!
      for (const [text, replacement] of Object.entries(replacements)) {
        if (!code.includes(text))
          throw new Error(`${id} has changed: update its patch, or remove it if it is no longer needed.`)
        code = code.replace(text, () => replacement)
      }
      return { code: `${code}\n${appendedCode}` }
    },
  },
}
