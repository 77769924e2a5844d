import { type ReactNode, useState } from 'react'
import { WidgetSection, type WidgetHeaderProps } from '~/parts/home-page/widget-section'

interface Props extends Pick<WidgetHeaderProps, 'title' | 'isOnCard' | 'linkText' | 'linkSref'> {
  /** Its content says whether there is anything to show. */
  children(onLoad: (hasContent?: boolean) => void): ReactNode
}

/** A part of the page with its title. It goes when there is nothing to show. */
export function HomeSection({ children, ...header }: Props) {
  const [phase, setPhase] = useState<'loading' | 'here' | 'empty'>('loading')
  if (phase === 'empty') return null
  return (
    <div data-arriving={phase === 'loading' || undefined}>
      <WidgetSection {...header} isLoading={phase === 'loading'}>
        {children((hasContent = true) => setPhase(hasContent ? 'here' : 'empty'))}
      </WidgetSection>
    </div>
  )
}
