import { type ReactNode, useState } from 'react'
import { WidgetSection, type WidgetHeaderProps } from '~/parts/home-page/widget-header'

interface Props extends Pick<WidgetHeaderProps, 'title' | 'isOnCard' | 'linkText' | 'linkSref'> {
  /** Its content says how much there is to show. Without a number, it says itself what went wrong. */
  children(onLoad: (count?: number) => void): ReactNode
}

/** A part of the page with its title. It goes when there is nothing to show. */
export function HomeSection({ children, ...header }: Props) {
  const [phase, setPhase] = useState<'loading' | 'here' | 'empty'>('loading')
  if (phase === 'empty') return null
  return (
    <WidgetSection {...header} isLoading={phase === 'loading'}>
      {children((count) => setPhase(count === 0 ? 'empty' : 'here'))}
    </WidgetSection>
  )
}
