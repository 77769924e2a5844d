import { type LucideIcon, Circle } from 'lucide-react'
import { type SVGProps, Suspense, lazy } from 'react'
import { painted, pointsForward } from './icon.css'
import { menuIcons, readIconName } from './menu-icons'

/**
 * What an icon is drawn from. Everything of the kit that shows one takes any of these:
 *
 *     import { Search } from 'lucide-react'
 *     <Icon path={Search} />                          an icon of lucide: the usual way
 *     <Icon path="M5 12h14" />                        path data in a box of 24 by 24
 *     <Icon path="icon-room" />                       a class name, as records hold it; an unknown one draws a ring
 *     <Icon path="images/space-icons/charity.svg" />  the address of a drawing, painted in one colour
 */
export type IconShape = LucideIcon | string

type SvgAttributes = Omit<SVGProps<SVGSVGElement>, 'path' | 'ref' | 'children'>

export interface IconProps extends SvgAttributes {
  path: IconShape
  size?: number
  /** The colour around it unless given. */
  strokeColor?: string
  /** With a pale shade of its colour inside. */
  isTwoTone?: boolean
}

/** Hidden from screen readers unless it has a role or a label. Arrows turn round where people read from the right. */
export function Icon({
  path,
  size = 20,
  strokeColor = 'currentColor',
  isTwoTone = typeof path === 'string' && path.includes('filled'),
  className = '',
  ...attributes
}: IconProps) {
  const label = attributes['aria-label']
  const isNamed = attributes.role !== undefined || label !== undefined
  if (typeof path === 'string' && path.includes('.svg')) {
    return (
      <span
        role={isNamed ? 'img' : undefined}
        aria-label={label}
        className={`${painted} ${className}`}
        style={{ width: size, height: size, background: strokeColor, maskImage: `url(${JSON.stringify(path)})` }}
      />
    )
  }

  const svg: SvgAttributes = {
    width: size,
    height: size,
    stroke: strokeColor,
    className: `${pointsForward} ${className}`,
    ...(isTwoTone && { fill: strokeColor, fillOpacity: 0.2 }),
    ...(isNamed ? { role: 'img' } : { 'aria-hidden': true }),
    ...attributes,
  }
  if (typeof path !== 'string') return <LucideShape icon={path} {...svg} />
  if (!path.includes('icon-')) return <PathShape d={path} {...svg} />
  const menuIcon = menuIcons.get(readIconName(path))
  if (menuIcon) return <LucideShape icon={menuIcon} {...svg} />
  return (
    <Suspense fallback={<PathShape {...svg} />}>
      <ClassNameShape name={path} {...svg} />
    </Suspense>
  )
}

const LucideShape = ({ icon: Shape, ...svg }: SvgAttributes & { icon: LucideIcon }) => <Shape {...svg} />

const PathShape = ({ d, ...svg }: SvgAttributes) => (
  <svg viewBox="0 0 24 24" fill="none" strokeWidth={2} strokeLinecap="round" strokeLinejoin="round" {...svg}>
    <path d={d} />
  </svg>
)

/** A hundred icons that only records name: they load when the first one is drawn. */
const ClassNameShape = lazy(async () => {
  const { findIcon } = await import('./class-name-icons').catch(() => ({ findIcon: () => Circle }))
  return {
    default: ({ name, ...svg }: SvgAttributes & { name: string }) => <LucideShape icon={findIcon(name)} {...svg} />,
  }
})
