import type { SectionMenuItem } from '~/data/navigation/section-menu'
import type { ServerSectionMenuItem } from '~/data/navigation/section-menu-mapper'
import { AppLinksEnums } from '~/platform/enums/app-links-enums'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { accountOf, isOfSameAccount } from '../core/accounts'
import type { Data } from '../core/data'
import { idOf } from '../core/ids'
import { pageOf, withoutWords } from '../core/lists'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { pick } from '../core/table'
import { administersEverything, hasSomethingToChange } from '../locations/location-tree'
import { isFor, isForSomebodyAt, mayChangeWhatIsFor, type Viewer } from '../people/targets'
import { conciergesLike } from '../reservations/rights'
import { sectionMenu, type MenuSetting } from './section-menu'
import { showAppLink } from '../app-links/applinks.service'

/** The employee app's menu. The new account's theme service is an older one, whose menu can't be set up. */
export const service = defineService({
  operations: {
    // Whole, whatever the query says.
    'GET /users/me/section/menus': (call) => {
      const isConcierge = conciergesLike(call.me, call.data).length > 0
      const items = listEntries(call)
        .filter(({ key }) => key !== ConsoleEnums.SectionMenu.Concierge || isConcierge)
        .filter((entry) => isShownTo(entry, call.me, call.data))
      return { items, start: 0, limit: items.length, size: items.length }
    },
    'GET /accounts/me/section/menus': (call) => {
      const seenBy = (viewer: (id: string) => Viewer | undefined) => (entry: ServerSectionMenuItem, ids: string[]) =>
        ids.some((id) => isShownTo(entry, viewer(id) ?? {}, call.data))
      const person = seenBy((id) => call.data.people.find(id))
      const group = seenBy((id) => ({ groupIds: [id] }))
      const location = seenBy((id) => ({ homeNetworkId: id }))
      return pageOf(listEntries(asAdministrator(call)), withoutWords(call), {
        filters: {
          viewas: person,
          viewasuser: person,
          usergroupids: group,
          viewasusergroup: group,
          locationids: ({ rules }, ids) => ids.some((id) => isForSomebodyAt(rules?.[0]?.criteria, id, call.data)),
          viewaslocation: location,
        },
      })
    },
    'GET /accounts/me/section/menus/:menuId': (call) => findEntry(asAdministrator(call), call.params.menuId),
    'PATCH /accounts/me/section/menus/:menuId': (call) => {
      const { key, rules } = findEntry(asAdministrator(call), call.params.menuId)
      const { order, ...changes } = call.body<Partial<MenuSetting> & { order?: number }>()
      // The order is everybody's, and nobody hands an entry to people whom they don't look after.
      const reaches = Object.keys(changes).length > 0 ? [rules, changes.rules ?? rules] : []
      const mayChange = reaches.every((reach) => mayChangeWhatIsFor(reach?.[0]?.criteria, call.me, call.data))
      const maySort = order === undefined || administersEverything(call.me, call.data)
      if (!mayChange || !maySort) throw new Refusal(403)
      const { settings } = sectionMenu(call.data)
      const position = settings.findIndex((setting) => setting.key === key)
      const changed = { ...settings[position], ...pick(changes, ['name', 'rules', 'variations', 'isDisabled']), key }
      settings.splice(position, 1)
      settings.splice(order === undefined ? position : order - 1, 0, changed)
      return { result: findEntry(call, call.params.menuId) }
    },
  },
})

function asAdministrator(call: Call): Call {
  if (!hasSomethingToChange(call.me)) throw new Refusal(403)
  return call
}

const isShownTo = ({ rules }: ServerSectionMenuItem, viewer: Viewer, data: Data) =>
  isFor(rules?.[0]?.criteria, viewer, data)

function findEntry(call: Call, id: string): ServerSectionMenuItem {
  const entry = listEntries(call).find((one) => one.id === id)
  if (!entry) throw new Refusal(404)
  return entry
}

function listEntries(call: Call): ServerSectionMenuItem[] {
  const { data, me } = call
  if (accountOf(me, data).hasOlderTheme) throw new Refusal(404)
  const { settings } = sectionMenu(data)
  const promoted = data.appLinks
    .all()
    .filter((link) => isOfSameAccount(link, me))
    .filter(({ promotedTo }) => promotedTo.includes(AppLinksEnums.PromotionType.PrimaryNavigation))
  // Links that are no longer promoted make room, and new ones come last.
  const kept = settings.filter(({ key }) => key in ConsoleEnums.SectionMenu || promoted.some(({ id }) => id === key))
  const added = promoted.filter(({ id }) => !kept.some(({ key }) => key === id)).map(({ id }) => ({ key: id }))
  settings.splice(0, settings.length, ...kept, ...added)
  return settings.map((setting, index) => ({ ...showEntry(setting, call), order: index + 1 }))
}

/** With the names of those whom an entry is for. */
const showRules = (rules: SectionMenuItem['rules'] | undefined, data: Data) =>
  rules?.map(({ criteria }) => ({
    criteria: criteria.map((criterion) => {
      const name = nameTarget(criterion.value, data)
      return { ...criterion, ...(name && { name, sourceObject: { name } }) }
    }),
  }))

const nameTarget = (id: string, { locations, userGroups, audiences, people }: Data) =>
  [locations, userGroups, audiences].map((table) => table.find(id)?.name).find(Boolean) ?? people.find(id)?.displayName

function showEntry({ key, ...stored }: MenuSetting, call: Call): ServerSectionMenuItem {
  const id = idOf(`section ${key}`)
  const setting = { ...stored, rules: showRules(stored.rules, call.data) }
  const link = call.data.appLinks.find(key)
  if (!link) return { ...setting, id, key, type: ConsoleEnums.SectionMenuType.Module }
  const { rules: _, ...shown } = showAppLink(link, call)
  return {
    ...shown,
    ...setting,
    id,
    key,
    type: ConsoleEnums.SectionMenuType.AppLinks,
    isDisabled: setting.isDisabled || link.isEnabled === false,
  }
}
