/*
 * Answers each address with a small page about one channel, named by `appguid` in the query.
 * `show` looks the channel up, lets the page draw its part and adds the same script to all of
 * them. That script sends a form's fields to the channel's address under their `name`, tells the
 * surrounding window about it, and loads the page again to show what is stored.
 */
import { html } from 'hono/html'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Html } from '../core/html-document'
import { defineService, type OpenCall } from '../core/service'
import { legacyPage } from '../legacy-pages/page'
import type { Channel } from './channel'

/**
 * The pages in which advanced channels are edited. The console shows them in frames, and hears by window messages what
 * happens there. They say nothing that isn't in lists anyway, and save with the rights of whoever has signed in.
 */
export const service = defineService({
  openOperations: {
    'GET /applicationLanding.aspx': show('Overview', ({ caption, signs }) => [
      html`<p>${caption}</p>
        <p>${signs?.layouts.length ?? 0} layouts</p>
        <p>
          <button data-redirect="setting">Settings</button> <button data-redirect="players">Where it plays</button>
        </p>`,
    ]),
    'GET /application-edit.aspx': show('Layouts', ({ signs }) => [
      list(signs?.layouts.map(({ name }) => name)),
      form(html`<label>A new layout <input name="layout" required /></label>`),
    ]),
    'GET /application-data.aspx': show('Data', () => [
      form(html`<label>What stands on the sign <input name="caption" required /></label>`),
    ]),
    'GET /application-actions.aspx': show('Actions', () => [
      html`<p>A tap on the sign books the room for half an hour.</p>`,
    ]),
    'GET /application-preview.aspx': show('Preview', ({ name, caption }) => [
      html`<p style="padding: 48px; background: #1e293b; color: #fff; font-size: 2rem">${name}</p>
        <p>${caption}</p>`,
    ]),
    'GET /application-schedule.aspx': show('Schedule', () => [html`<p>Weekdays, 07:00 to 19:00.</p>`]),
    'GET /application-players.aspx': show('Where it plays', ({ publishTo }) => [
      list(publishTo.map(({ name }) => name)),
    ]),
    'GET /application-permission.aspx': show('Permissions', () => [
      html`<p>Whoever publishes this channel, and whoever runs the channels of its location.</p>`,
    ]),
    'GET /application-properties.aspx': show('Properties', ({ signs }) => [
      form(
        html`<label>
          <input type="checkbox" name="scheduleEnabled" ${signs?.scheduleEnabled ? 'checked' : ''} /> It has a schedule
        </label>`,
      ),
    ]),
  },
})

/**
 * Has to be a function declaration: the service above calls it while the module still loads.
 * `list` and `form` may be constants, because they are first used when a request runs `draw`.
 */
function show(title: string, draw: (channel: Channel) => (Html | undefined)[]) {
  return ({ data, query, apiUrl }: OpenCall) => {
    const channel = data.channels.get(query.appguid)
    const isEditable = channel.type === RAZEnums.ChannelType.Sign
    // Channels of other types get the title and the script around an empty page, so the console
    // still hears `onpageloaded`. `apiUrl` has to end with a slash, as the path is joined straight
    // to it.
    return legacyPage(title, html`${isEditable ? draw(channel) : ''}`, script(`${apiUrl}signschannel/${channel.id}`))
  }
}

/**
 * The default serves channels without `signs`, whose layouts are undefined; they read "None yet",
 * as an empty list does.
 */
const list = (names: string[] = []) =>
  html`<ul>
    ${names.length > 0 ? names.map((name) => html`<li>${name}</li>`) : html`<li>None yet</li>`}
  </ul>`

/**
 * A button without a type submits its form, which is what `onsubmit` in the script waits for. It
 * has no name, so it isn't sent along.
 */
const form = (fields: Html) =>
  html`<form>
    ${fields}
    <p><button>Save</button></p>
  </form>`

/**
 * A checkbox is read by `checked`, because its `value` stays the same whether ticked or not. The
 * middle part of the JWT is base64url, and `atob` knows only the plain alphabet, hence the two
 * replacements; the token for the request lies in its claims. When saving fails, the function
 * returns before `dirty` is taken back, so the console still counts the page as changed and the
 * typed text stays. Messages reach the parent only if it has the same origin as this page.
 */
const script = (address: string) => `
  const tellConsole = (message, data) => parent.postMessage({ message, data }, location.origin)
  document.onclick = ({ target }) => target.dataset.redirect && tellConsole('redirect', target.dataset.redirect)
  for (const form of document.forms) {
    form.oninput = () => tellConsole('dirty', true)
    form.onsubmit = async (event) => {
      event.preventDefault()
      const sent = Object.fromEntries([...form.elements].filter(({ name }) => name).map((field) =>
        [field.name, field.type === 'checkbox' ? field.checked : field.value]))
      const claims = atob(sessionStorage.getItem('jwt').split('.')[1].replaceAll('-', '+').replaceAll('_', '/'))
      const answer = await fetch('${address}', {
        method: 'PATCH',
        headers: { 'Content-Type': 'application/json', token: JSON.parse(claims).user.CurrentAccess.Token },
        body: JSON.stringify(sent),
      })
      if (!answer.ok) return alert('This could not be saved.')
      tellConsole('dirty', false)
      tellConsole('savesetting')
      location.reload()
    }
  }
  tellConsole('onpageloaded')
`
