import type { IObservableValue } from 'mobx'
import { observer } from 'mobx-react-lite'
import type { ComponentType } from 'react'
import { I18nProvider } from 'react-aria-components/I18nProvider'
import { HalcyraTranslationsProvider } from '~/kit/translations'
import type { ScreenContext } from '~/platform/screen-context'
import { translateKitText } from '~/platform/texts/kit-texts'
import { getLocale } from '~/platform/texts/texts'
import { PlacedScreen } from './placed-screen'

interface Props {
  Screen: ComponentType<object>
  properties: IObservableValue<object>
  context: ScreenContext
}

/** For a screen in an element of its own, where nothing of the page's tree reaches it. */
export const ScreenRoot = observer(function ScreenRoot({ Screen, properties, context }: Props) {
  return (
    <I18nProvider locale={getLocale()}>
      <HalcyraTranslationsProvider translate={translateKitText}>
        <PlacedScreen Screen={Screen} properties={properties.get()} context={context} />
      </HalcyraTranslationsProvider>
    </I18nProvider>
  )
})
