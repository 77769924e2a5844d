import {
  type LucideIcon,
  AppWindow,
  CalendarCheck,
  Compass,
  House,
  Library,
  MapPin,
  Newspaper,
  Play,
  Search,
  Shapes,
  Tags,
  Tv,
  Users,
  UsersRound,
} from 'lucide-react'

/**
 * What a class name such as "icon-menu-home-line" calls its icon. Records also send whole class lists:
 * "icon icon-x icon-edit" is the pencil at a size of its own. Plain and filled icons are one.
 */
export function readIconName(classNames: string): string {
  const names = classNames.match(/icon-[\w-]+/g) ?? []
  const name = names.findLast((one) => one !== 'icon-x') ?? 'icon-x'
  return name
    .slice('icon-'.length)
    .toLowerCase()
    .replace(/^filled-|-(line|filled)$/, '')
}

/** The icons of the employee app's sections. Every page has some, so they are there from the start. */
export const menuIcons = new Map<string, LucideIcon>([
  ['communites', UsersRound],
  ['communities', UsersRound],
  ['menu-apps', AppWindow],
  ['menu-channels', Tv],
  ['menu-communities', UsersRound],
  ['menu-explore', Compass],
  ['menu-generic', Shapes],
  ['menu-home', House],
  ['menu-library', Library],
  ['menu-reservations', CalendarCheck],
  ['menu-search', Search],
  ['menu-topics', Tags],
  ['menu-users', Users],
  ['portal-feed', Newspaper],
  ['portal-places', MapPin],
  ['portal-videos', Play],
  ['topics', Tags],
])
