/*
 * Holds its children back behind a skeleton for 800 milliseconds after mounting. They aren't
 * mounted until then, so their own effects start late too.
 */
import { useEffect, useState, type ReactNode } from 'react'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Skeleton } from '~/kit/feedback/skeleton'
import { radii } from '~/kit/styles/tokens'
import { t } from '~/platform/texts/texts'

/** Loads for a moment, to show how that looks. */
export function SampleLoading({ children }: { children: ReactNode }) {
  const [isLoading, setIsLoading] = useState(true)
  useEffect(() => {
    const timer = setTimeout(() => setIsLoading(false), 800)
    // Leaving the page early cancels the timer, so no state is set after unmounting.
    return () => clearTimeout(timer)
  }, [])
  if (!isLoading) return children
  return (
    <div role="status" aria-busy>
      <VisuallyHidden>{t('COMMON.LABELS.LOADING', 'Loading')}</VisuallyHidden>
      <Skeleton height={320} borderRadius={radii.lg} />
    </div>
  )
}
