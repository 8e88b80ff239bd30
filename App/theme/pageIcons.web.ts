/** Part of the script, because any other image needs its own request. */
export { default as pageIcons } from '../Assets/pageIcons.json'
