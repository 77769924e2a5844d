import { html, raw } from 'hono/html'
import { Refusal } from '../core/refusal'
import { defineService, type OpenCall } from '../core/service'
import { page } from '../sign-in/page'
import { packDriver } from './driver-package'
import { showDriver } from './drivers'
import type { DriverManifest } from './sensor-device'
import { writeSensors } from './workbook'

/** What makers of sensors would give people, and a sensor to hold in one's hand. */
export const service = defineService({
  openOperations: {
    'GET /sensors': (call) => showSensors(call),
    'GET /sensors.xlsx': writeSensors,
    'GET /drivers/:file': ({ params }: OpenCall<'/:file'>) => {
      const known = packages.find(({ file }) => file === params.file)
      if (!known) throw new Refusal(404)
      const content = packDriver(known.manifest ?? {}, known.manifest ? undefined : 'readme.txt')
      return new Response(content, {
        headers: {
          'Content-Type': 'application/octet-stream',
          'Content-Disposition': `attachment; filename="${known.file}"`,
        },
      })
    },
  },
})

const packages: { file: string; note: string; manifest?: DriverManifest }[] = [
  {
    file: 'lapwing.oviotdriver',
    note: 'A new one',
    manifest: { name: 'Lapwing window sensor', readingTypes: ['temperature', 'light', 'humidity'], requiresKey: true },
  },
  {
    file: 'room-sensor-2.oviotdriver',
    note: 'A newer version of the room sensor, which also counts people',
    manifest: {
      name: 'Room sensor 2',
      readingTypes: ['temperature', 'light', 'sound', 'air-quality', 'humidity', 'occupancy'],
    },
  },
  { file: 'broken.oviotdriver', note: 'A broken one: its manifest is missing' },
]

function showSensors(call: OpenCall) {
  const { data } = call
  const sensors = data.sensorDevices.all().flatMap(({ name, identifier, driverId }) => {
    const driver = data.sensorDrivers.find(driverId)
    return driver ? [{ ...showDriver(driver, call), sensorName: name, identifier }] : []
  })
  return page(
    'Pretended sensors',
    undefined,
    html`
      <header>
        <h1>Pretended sensors</h1>
        <p>They report what you like, to the address of their driver and with its key.</p>
      </header>
      <section class="panel">
        <h2>Report something</h2>
        <form id="report">
          <label
            >Sensor
            <select name="sensor">
              ${sensors.map(
                ({ sensorName, identifier, callbackUrl = '', key = '' }) =>
                  html`<option value="${identifier}" data-address="${callbackUrl}" data-key="${key}">
                    ${sensorName} (${identifier})
                  </option>`,
              )}
            </select></label
          >
          <label>Temperature, °C <input name="temperature" type="number" step="0.1" value="24" /></label>
          <label>Light, lx <input name="light" type="number" /></label>
          <label>Sound, dB <input name="sound" type="number" /></label>
          <label>Air, ppm <input name="air-quality" type="number" /></label>
          <button>Report it</button>
        </form>
        <p id="answer" role="status"></p>
      </section>
      <section class="panel">
        <h2>Drivers</h2>
        <ul>
          ${packages.map(
            ({ file, note }) =>
              html`<li>
                <a href="/demo/drivers/${file}" download="${file}">${file}</a>
                <span>${note}</span>
              </li>`,
          )}
        </ul>
      </section>
      <section class="panel">
        <h2>A boxful of sensors</h2>
        <ul>
          <li>
            <a href="/demo/sensors.xlsx">A workbook with forty sensors</a>
            <span>Twelve of them can’t be registered as they stand there.</span>
          </li>
        </ul>
      </section>
      <script>
        ${raw(script)}
      </script>
    `,
  )
}

const script = `
  document.getElementById('report').addEventListener('submit', async (event) => {
    event.preventDefault()
    const { sensor, ...fields } = Object.fromEntries(new FormData(event.target))
    const { address, key } = event.target.elements.sensor.selectedOptions[0].dataset
    const readings = Object.fromEntries(Object.entries(fields).filter(([, text]) => text).map(([name, text]) => [name, Number(text)]))
    const say = (text) => (document.getElementById('answer').textContent = text)
    if (!address) return say('Its driver isn’t installed, so there is no address to report to.')
    const answer = await fetch(address, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json', key },
      body: JSON.stringify({ identifier: sensor, readings }),
    })
    say(answer.ok ? 'The organisation knows it now.' : (await answer.json()).message)
  })`
