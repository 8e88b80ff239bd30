/** Drawn in the script itself, where any other picture is a request of its own. */
export { default as pageIcons } from '../Assets/pageIcons.json'
