/*
 * Builds two aids for trying out registration: a panel of HTML that offers one waiting code and
 * points out an expired and a claimed one, and an Excel workbook full of codes. Both read the same
 * table of players and pass over those with `isReporting`, so a tab that somebody has opened as a
 * display doesn't turn up in either.
 */
import { html } from 'hono/html'
import writeWorkbook from 'write-excel-file/node'
import type { Data } from '../core/data'
import { isExpired } from './player'
import { roomAccount } from './room-account'

/** Displays to register, for whoever looks behind the scenes. */
export function showDisplays(data: Data) {
  const players = data.players.all().filter(({ isReporting }) => !isReporting)
  const waiting = players.filter((player) => !player.deviceId && !isExpired(player))
  const [first] = waiting
  const expired = players.find(isExpired)
  const claimed = players.find(({ deviceId }) => deviceId)
  // Without a waiting player there is no code to offer, so the whole panel gives way to an empty
  // string, even when expired or claimed players exist.
  if (!first) return ''
  return html`<section class="panel">
    <h2>New displays</h2>
    <ul>
      <li>
        <a href="/app/pwa" target="_blank">Be a display in this tab</a><span>It waits with a code, then plays.</span>
      </li>
      <li>
        <a href="/console/#!/devices/register?code=${first.code}">Register a display that shows ${first.code}</a>
        <span>Its serial number is ${first.serialNumber}</span>
      </li>
      <li>
        <a href="/demo/displays.xlsx">A workbook with 40 codes</a>
        <span>
          ${expired && `${expired.code} in it has expired.`} ${claimed && `${claimed.code} is claimed.`} One is unknown.
        </span>
      </li>
      <li>
        <span>Rooms of another maker: account ${roomAccount.id}, key ${roomAccount.key}</span>
      </li>
    </ul>
  </section>`
}

export async function writeCodes({ data }: { data: Data }): Promise<Response> {
  // At most 38 codes stay, and the two rows added below bring them to the 40 that the panel names.
  // Expired and claimed codes aren't filtered out here.
  const codes = data.players
    .all()
    .filter(({ isReporting, type }) => !isReporting && type !== 'crestron')
    .map(({ code }) => code)
    .slice(0, 38)
  // Programs take codes of digits for numbers, and people write some in their own way.
  const rows = ['Code', ...codes, 'ZZZZZZ', 12345].map((code) => [code])
  const workbook = await writeWorkbook(rows, { sheet: 'Displays' }).toBuffer()
  return new Response(new Uint8Array(workbook), {
    headers: {
      'Content-Type': 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
      'Content-Disposition': 'attachment; filename="displays.xlsx"',
    },
  })
}
