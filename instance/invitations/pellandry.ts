import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { fromNow } from '../core/times'
import { harbourHouse, millYard, oldTown, porto } from '../locations/pellandry'
import type { JoinRequest } from './invitation'

const rows: [firstName: string, lastName: string, email: string, homeNetworkId: string, minutes: number][] = [
  ['Ravi', 'Menon', 'ravi.menon@looms.example', harbourHouse, 35],
  ['Solveig', 'Aas', 'solveig@aas.example', millYard, 190],
  ['Tariq', 'Mahmood', 'tariq.mahmood@glaze.example', harbourHouse, 1500],
  ['Valentina', 'Rossi', 'v.rossi@tiles.example', porto, 2900],
  // Nobody has asked for the name.
  ['', '', 'shop@bicycles.example', oldTown, 8600],
]

const joinRequests: JoinRequest[] = rows.map(([firstName, lastName, email, homeNetworkId, minutes]) => {
  const createdAt = fromNow({ minutes: -minutes })
  return { id: idOf(`request ${email}`), firstName, lastName, email, homeNetworkId, createdAt, updatedAt: createdAt }
})

export const records: Organisation = { joinRequests }
