import { html } from 'hono/html'
import { SystemEnums } from '~/platform/enums/system-enums'
import { defineService, type OpenCall } from '../core/service'
import { legacyPage } from './page'

/**
 * Pages that are older than the client, which shows them in a frame. Their dialogs are pages too: they open them with
 * the functions that the client gives them, such as `MyOverlay`.
 */
export const service = defineService({
  openOperations: {
    'GET /shift-plans.aspx': () => shiftPlans(),
    'GET /shift-swap.aspx': () => shiftSwap(),
    'GET /colleagues.aspx': (call) => colleagues(call),
    'GET /name-badge.aspx': () => nameBadge(),
    'GET /display-tasks.aspx': () => displayTasks(),
    'GET /dashboard.aspx': () => dashboard(),
  },
})

const shiftPlans = () =>
  legacyPage(
    'Shift plans',
    html`
      <p>Early is 06:00 to 14:00, late is 14:00 to 22:00.</p>
      <ul id="weeks"></ul>
      <p>
        <button id="more">Show another week</button>
        <button id="swap">Swap a shift</button>
      </p>
    `,
    `
      let week = 0
      function addLine(text) {
        const line = document.createElement('li')
        line.textContent = text
        document.getElementById('weeks').append(line)
      }
      function showWeek() {
        week++
        const days = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday']
        days.forEach((day) => addLine('Week ' + week + ', ' + day + ': ' + (week % 2 ? 'early' : 'late')))
      }
      function addSwap({ res }) {
        addLine('Swap asked of ' + res)
        MyAlert('You hear from them by tomorrow.', { title: 'Asked' })
      }
      showWeek()
      document.getElementById('more').onclick = showWeek
      document.getElementById('swap').onclick = () =>
        MyOverlay('/app/shift-swap.aspx', { callback: 'addSwap', width: 560, height: 360 })
    `,
  )

const shiftSwap = () =>
  legacyPage(
    'Swap a shift',
    html`
      <p>With <output id="colleague">nobody yet</output></p>
      <p>
        <button id="choose">Choose a colleague</button>
        <button id="ask" disabled>Ask for the swap</button>
      </p>
    `,
    `
      const ask = document.getElementById('ask')
      const colleague = document.getElementById('colleague')
      function takeColleague({ res }) {
        colleague.textContent = res
        ask.disabled = false
      }
      document.getElementById('choose').onclick = () =>
        MyOverlay('/app/colleagues.aspx', { callback: 'takeColleague', width: 420, height: 480 })
      ask.onclick = () => {
        TriggerParentCallback(colleague.textContent)
        CloseWindow()
      }
    `,
  )

const colleagues = ({ data }: OpenCall) =>
  legacyPage(
    'Colleagues',
    html`<ul>
      ${data.people
        .all()
        .slice(0, 12)
        .map(({ displayName }) => html`<li><button value="${displayName}">${displayName}</button></li>`)}
    </ul>`,
    `
      document.querySelector('ul').onclick = ({ target }) => {
        if (!target.value) return
        TriggerParentCallback(target.value)
        CloseWindow()
      }
    `,
  )

const displayTasks = () =>
  legacyPage(
    'Display tasks',
    html`
      <ul id="tasks">
        <li>Every night at 02:00: switch the lobby’s displays off</li>
        <li>Every Monday at 06:30: fetch the lunch menu</li>
      </ul>
      <p><button id="restart">Restart all displays tonight</button></p>
    `,
    `
      function planRestart({ res }) {
        if (res !== true) return
        const line = document.createElement('li')
        line.textContent = 'Tonight at 03:00: restart all displays'
        document.getElementById('tasks').append(line)
      }
      document.getElementById('restart').onclick = () =>
        MyConfirm('They are dark for <b>two minutes</b>.', { title: 'Restart all displays?', callback: 'planRestart' })
    `,
  )

/** Where an account has pages of its own, a script here names them. This one has none. */
const dashboard = () => legacyPage('Dashboard', html`<p>All displays are on.</p>`, '')

/** Speaks with the console around it by window messages. */
const nameBadge = () =>
  legacyPage(
    'Name badge',
    html`
      <form>
        <label>The name on your badge <input name="displayName" required /></label>
        <button>Print it</button>
      </form>
      <p><button id="code">Show the code for the printer</button> <output></output></p>
    `,
    `
      const { ConsoleMessage, ConsoleEvent, ConsoleCommand } = ${JSON.stringify(SystemEnums)}
      const tellConsole = (message) => parent.postMessage(message, location.origin)
      document.forms[0].onsubmit = (event) => {
        event.preventDefault()
        const data = Object.fromEntries(new FormData(event.target))
        tellConsole({ message: ConsoleMessage.Event, event: ConsoleEvent.UserProfileRefreshed, data })
      }
      document.getElementById('code').onclick = () => {
        const data = { subjectId: 'printer', subjectType: 'Device', callback: { for: 'printer' } }
        tellConsole({ message: ConsoleMessage.Command, command: ConsoleCommand.CreateToken, data })
      }
      onmessage = ({ source, data }) => {
        if (source !== parent || data.for !== 'printer') return
        document.querySelector('output').textContent = 'Code ' + data.result.accessToken.slice(-6)
      }
    `,
  )
