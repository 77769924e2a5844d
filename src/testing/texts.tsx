import { render } from '@testing-library/react'
import type { ReactNode } from 'react'
import { HalcyraTranslationsProvider } from '~/kit/translations'
import { translateKitText } from '~/platform/texts/kit-texts'

/** Draws parts of a page with their texts, as the console does. */
export const drawWithTexts = (parts: ReactNode) => render(parts, { wrapper: Texts })

const Texts = ({ children }: { children: ReactNode }) => (
  <HalcyraTranslationsProvider translate={translateKitText}>{children}</HalcyraTranslationsProvider>
)
