import { type QueryClient, QueryClientProvider } from '@tanstack/react-query'
import type { IObservableValue } from 'mobx'
import { observer } from 'mobx-react-lite'
import { type ComponentType, Suspense } from 'react'
import { HalcyraTranslationsProvider } from '~/kit/translations'
import { translateKitText } from '~/platform/texts/kit-texts'
import type { ConsoleContext } from './console-context'
import { OrvantiContextProvider } from './host-context'

interface Props {
  Component: ComponentType<object>
  properties: IObservableValue<object>
  queryClient: QueryClient
  context: ConsoleContext
}

/** What every mounted screen is drawn inside. */
export const ScreenRoot = observer(function ScreenRoot({ Component, properties, queryClient, context }: Props) {
  return (
    <QueryClientProvider client={queryClient}>
      <OrvantiContextProvider {...context}>
        <HalcyraTranslationsProvider translate={translateKitText}>
          <Suspense>
            <Component {...properties.get()} />
          </Suspense>
        </HalcyraTranslationsProvider>
      </OrvantiContextProvider>
    </QueryClientProvider>
  )
})
