import {
  type LucideIcon,
  AppWindow,
  Bell,
  Boxes,
  Calendar,
  CalendarCheck,
  ChartColumn,
  CircleUserRound,
  Compass,
  FileText,
  Handshake,
  History,
  House,
  Library,
  Map as MapIcon,
  MapPin,
  MessageSquare,
  Monitor,
  Newspaper,
  Play,
  Plug,
  Puzzle,
  Search,
  Settings,
  Shapes,
  Tags,
  Tv,
  Upload,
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

/** The icons of menus and sections. Every page has some, so they are there from the start. */
export const menuIcons = new Map<string, LucideIcon>([
  ['communites', UsersRound],
  ['communities', UsersRound],
  ['menu-alerts', Bell],
  ['menu-analytics', ChartColumn],
  ['menu-apps', AppWindow],
  ['menu-article', FileText],
  ['menu-audiences', CircleUserRound],
  ['menu-calendar', Calendar],
  ['menu-channels', Tv],
  ['menu-communities', UsersRound],
  ['menu-devices', Monitor],
  ['menu-explore', Compass],
  ['menu-generic', Shapes],
  ['menu-history', History],
  ['menu-home', House],
  ['menu-integration', Plug],
  ['menu-library', Library],
  ['menu-mapzones', MapIcon],
  ['menu-pages', FileText],
  ['menu-reservations', CalendarCheck],
  ['menu-search', Search],
  ['menu-services', Puzzle],
  ['menu-settings', Settings],
  ['menu-spaces', Boxes],
  ['menu-topics', Tags],
  ['menu-upload', Upload],
  ['menu-usercontent', MessageSquare],
  ['menu-users', Users],
  ['menu-visitors', Handshake],
  ['portal-feed', Newspaper],
  ['portal-places', MapPin],
  ['portal-videos', Play],
  ['topics', Tags],
])
