import { Building2, GraduationCap, Layers, type LucideIcon, MapPin, SquareDashed } from 'lucide-react'

/** The sign of a kind of location, by its `type`. */
export const locationIcon = (type = ''): LucideIcon => icons[type] ?? MapPin

const icons: Readonly<Record<string, LucideIcon>> = {
  Campus: GraduationCap,
  Building: Building2,
  Floor: Layers,
  Zone: SquareDashed,
}
