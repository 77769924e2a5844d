import { QueryClientProvider } from '@tanstack/react-query'
import { type ComponentType, Suspense } from 'react'
import { ErrorBoundary } from '~/kit/overlays/error-boundary'
import type { ScreenContext } from '~/platform/screen-context'
import { consoleContext } from './console-context'
import { OrvantiContextProvider } from './host-context'
import { LoadFailure } from './load-failure'
import { ovQueryClient } from './query-client'

interface Props<Properties> {
  Screen: ComponentType<Properties>
  properties: Properties
  /** What a caller outside the console hands over in place of its own. */
  context?: ScreenContext
}

/** A screen inside all that it needs, wherever it stands. One that throws says so in its own place. */
export const PlacedScreen = <Properties extends object>({
  Screen,
  properties,
  context = consoleContext,
}: Props<Properties>) => (
  <QueryClientProvider client={ovQueryClient}>
    <OrvantiContextProvider {...context}>
      <ErrorBoundary Fallback={LoadFailure} subject={properties}>
        <Suspense>
          <Screen {...properties} />
        </Suspense>
      </ErrorBoundary>
    </OrvantiContextProvider>
  </QueryClientProvider>
)
