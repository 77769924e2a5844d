import {
  CalendarDays,
  ChartNoAxesColumn,
  FolderOpen,
  KeyRound,
  type LucideIcon,
  MessagesSquare,
  Newspaper,
  Video,
} from 'lucide-react'
import { Thumbnail } from '~/kit/media/thumbnail'

/** Applications are drawn by what they do. */
export const getPassportIcon = (category: string | undefined): LucideIcon => icons[category ?? ''] ?? KeyRound

const icons: Readonly<Record<string, LucideIcon>> = {
  publishing: Newspaper,
  calendar: CalendarDays,
  library: FolderOpen,
  social: MessagesSquare,
  dashboard: ChartNoAxesColumn,
  conference: Video,
}

export const PassportIcon = ({ category }: { category: string }) => (
  <Thumbnail size={40} iconPath={getPassportIcon(category)} />
)
