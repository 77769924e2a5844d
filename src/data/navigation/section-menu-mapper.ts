import { appLinksMapper, type Sent } from '~/data/app-links/app-links-mapper'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { sectionMenuIcon } from './section-icons'
import type { SectionMenuItem } from './section-menu'

/** An entry of the menu as the server sends it. One that is a link has the link's own fields beside its own. */
export type ServerSectionMenuItem = Sent<Omit<SectionMenuItem, 'key' | 'type' | 'rules' | 'appLink'>> &
  Pick<SectionMenuItem, 'key' | 'type'> & { rules?: SectionMenuItem['rules'] | null }

type Nothing = Record<string, never> | null | undefined

export const sectionMenuMapper = { mapAdminSectionMenu }

/** Takes nothing and an empty record as they are. */
function mapAdminSectionMenu(sent: ServerSectionMenuItem): SectionMenuItem
function mapAdminSectionMenu(sent: Nothing): Nothing
function mapAdminSectionMenu(sent: ServerSectionMenuItem | Nothing): SectionMenuItem | Nothing {
  if (!isFilled(sent)) return sent
  const item = {
    id: sent.id,
    key: sent.key,
    name: sent.name ?? '',
    description: sent.description ?? undefined,
    order: sent.order ?? 0,
    rules: sent.rules ?? [],
    variations: sent.variations ?? [],
    isDisabled: sent.isDisabled ?? false,
    type: sent.type,
  }
  if (sent.type !== ConsoleEnums.SectionMenuType.AppLinks) {
    return { ...item, iconClass: sectionMenuIcon(sent.key), iconClassFilled: sectionMenuIcon(sent.key, true) }
  }
  // Their rules are written differently, and those of the entry decide.
  const appLink = appLinksMapper.mapAppLink({ ...sent, id: sent.key, rules: [] })
  const { iconClass, iconClassFilled, thumbnailUrl, url, openLinkIn } = appLink
  return { ...item, iconClass, iconClassFilled, appLink, thumbnailUrl, url, openLinkIn }
}

const isFilled = (sent: ServerSectionMenuItem | Nothing): sent is ServerSectionMenuItem =>
  Boolean(sent && Object.keys(sent).length > 0)
