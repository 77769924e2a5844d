/*
 * Takes the place of the package "prop-types". The router's components still declare their properties with it, which React
 * no longer reads.
 */
const unread = () => null

export { unread as element, unread as func, unread as object, unread as string }
