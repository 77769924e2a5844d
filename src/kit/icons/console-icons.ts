import {
  type LucideIcon,
  Bell,
  Boxes,
  Calendar,
  ChartColumn,
  CircleUserRound,
  FileText,
  Handshake,
  History,
  Map as MapIcon,
  MessageSquare,
  Monitor,
  Plug,
  Puzzle,
  Settings,
  Upload,
} from 'lucide-react'
import { menuIcons } from './menu-icons'

const icons: readonly [name: string, icon: LucideIcon][] = [
  ['menu-alerts', Bell],
  ['menu-analytics', ChartColumn],
  ['menu-article', FileText],
  ['menu-audiences', CircleUserRound],
  ['menu-calendar', Calendar],
  ['menu-devices', Monitor],
  ['menu-history', History],
  ['menu-integration', Plug],
  ['menu-mapzones', MapIcon],
  ['menu-pages', FileText],
  ['menu-services', Puzzle],
  ['menu-settings', Settings],
  ['menu-spaces', Boxes],
  ['menu-upload', Upload],
  ['menu-usercontent', MessageSquare],
  ['menu-visitors', Handshake],
]

// Whatever draws the console's menu brings its icons along. Elsewhere they come with all others that only records name.
for (const [name, icon] of icons) menuIcons.set(name, icon)
