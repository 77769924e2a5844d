/**
 * What all cards share. Draws the card's model: on a display as it lies beside the page, in the console as somebody writes
 * it. `draw` also gets what the page may ask of the console, once there is one that edits it.
 */
export function startCard(draw) {
  const isEditing = new URLSearchParams(location.search).get('editing') === 'true'
  let model
  let desk
  const show = (next) => {
    model = next
    draw(Object.fromEntries(model.inputs.map((input) => [input.name, input])), { model, desk })
  }

  fetch('model.json')
    .then((answer) => answer.json())
    .then((stored) => model || show(stored))
    .catch(() => {})
  if (!isEditing) return

  addEventListener('message', ({ source, origin, data }) => {
    if (source !== parent || !data) return
    if (data.message === 'api.init') desk = openDesk(data.config, origin)
    if (data.message === 'onmodelupdate') show(data.model)
  })
  // It says nothing but that the page is there, so anybody may hear it.
  parent.postMessage({ message: 'onApiReady' }, '*')
}

/** The console that edits the card: what it offers, and the way to ask for it. */
function openDesk(config, origin) {
  const send = (message, details) => parent.postMessage({ message, ...details }, origin)
  let questions = 0
  const ask = (message, criteria) =>
    new Promise((resolve, reject) => {
      const number = ++questions
      addEventListener('message', function hear({ source, data }) {
        if (source !== parent || data?.message !== `${message}.response` || data.callback.number !== number) return
        removeEventListener('message', hear)
        if (data.callback.errorMessage) reject(new Error(data.callback.errorMessage))
        else resolve(data.callback.result)
      })
      send(message, { criteria, callback: { number } })
    })
  return {
    session: config.properties.session,
    offers: (name) => config.apiSupported.includes(name),
    ask,
    updateCustomData: (customData) => send('api.updatemodelcustomdata', { customData }),
    updateInput: (input) => send('api.updatemodelinput', { input }),
    keep: (runtimeConfiguration) => send('api.updateruntimeconfiguration', { runtimeConfiguration }),
  }
}

/** Makes an element: `make('p', { className: 'price' }, '£4')`. */
export const make = (name, details = {}, ...content) => {
  const element = Object.assign(document.createElement(name), details)
  element.append(...content)
  return element
}

export const textOf = (input) => (typeof input?.value === 'string' ? input.value : (input?.value?.text ?? ''))

const written = new Set(['B', 'BR', 'EM', 'I', 'LI', 'OL', 'P', 'SPAN', 'STRONG', 'U', 'UL'])

/** A text with its markup, of which only words and their emphasis are taken over. */
export function textIn(input) {
  const page = new DOMParser().parseFromString(input?.value?.html ?? '', 'text/html')
  const copy = (node) => {
    if (node.nodeType === Node.TEXT_NODE) return [node.data]
    const inner = [...node.childNodes].flatMap(copy)
    return written.has(node.nodeName) ? [make(node.nodeName, {}, ...inner)] : inner
  }
  return page.body.childNodes.length > 0 ? [...page.body.childNodes].flatMap(copy) : [textOf(input)]
}

export const filesIn = (input) => (Array.isArray(input?.value) ? input.value.filter(({ path }) => path) : [])

/** Fonts that people have sent get the names of their files. */
export function loadFonts(input) {
  for (const { originalName = '', path } of filesIn(input)) {
    const name = originalName.replace(/\.[^.]*$/, '')
    if ([...document.fonts].some(({ family }) => family === name)) continue
    const font = new FontFace(name, `url(${JSON.stringify(new URL(path, location.href).href)})`)
    document.fonts.add(font)
    font.load().catch(() => document.fonts.delete(font))
  }
}

const styled = ['color', 'fontFamily', 'fontStyle', 'fontWeight', 'textAlign', 'textDecoration']

export function applyStyle(element, style = {}) {
  for (const name of styled) element.style[name] = style?.[name] ?? ''
}
