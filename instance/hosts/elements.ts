// For the pages of pretended programs, in the browser.

export function find<Kind extends HTMLElement>(id: string, kind: new () => Kind): Kind {
  // instanceof is false for null too, so a missing element and one of another kind both end in
  // this error.
  const element = document.getElementById(id)
  if (!(element instanceof kind)) throw new Error(`The page has no ${id}`)
  return element
}

export function inItem(...content: (Node | string)[]): HTMLElement {
  const item = document.createElement('li')
  item.append(...content)
  return item
}

export function button(textContent: string, ariaLabel: string, act: () => void): HTMLElement {
  // Without this type, a button inside a form would submit it when clicked.
  const made = Object.assign(document.createElement('button'), { textContent, ariaLabel, type: 'button' })
  made.addEventListener('click', act)
  return made
}
