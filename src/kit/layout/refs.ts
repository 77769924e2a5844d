/** One ref for an element that several want to hold: a control and whoever handed it a `ref`. */
export { mergeRefs } from 'react-aria/mergeRefs'
