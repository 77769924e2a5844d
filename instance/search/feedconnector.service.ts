/*
 * Offers the outside sites, and the lists within chosen sites, as pages of choices. Both
 * operations put together their full list first and leave the passport check, the search by
 * displayName and the paging to pageOfChoices.
 */
import { cursorPageOf } from '../core/lists'
import { defineService, type Call } from '../core/service'
import { searchSources } from './searches'

/** What can be chosen at SharePoint, for whoever has a passport for it. */
export const service = defineService({
  operations: {
    'GET /connectors/sourcegroups': (call) =>
      pageOfChoices(
        call,
        searchSources(call.data).sites.map(({ id, displayName }) => ({ id, displayName })),
      ),
    'GET /connectors/sources': (call) => {
      // Clients encode these ids twice.
      const groupIds = new URL(call.request.url).searchParams.getAll('sourceGroupIds').map(decodeURIComponent)
      // Ids that belong to no site are passed over, and a request without sourceGroupIds gets no
      // choices.
      const sites = searchSources(call.data).sites.filter(({ id }) => groupIds.includes(id))
      return pageOfChoices(
        call,
        sites.flatMap(({ id: groupId, lists }) =>
          lists.map((displayName) => ({ id: `${groupId}/${displayName}`, displayName, groupId, type: 'list' })),
        ),
      )
    },
  },
})

function pageOfChoices<Item extends { id: string; displayName: string }>(call: Call, items: Item[]) {
  const { connectortype, passportid } = call.query
  // Another connectortype or an unknown passport leads to an empty page, not to an error.
  const isReadable = connectortype === 'SharePoint' && call.data.passports.find(passportid) !== undefined
  return cursorPageOf(isReadable ? items : [], call, { search: ['displayName'] }, 'nextPage')
}
