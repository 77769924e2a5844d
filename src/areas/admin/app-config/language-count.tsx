import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { nameLanguage } from '~/platform/texts/languages-helper'
import { arrayToLabel, writeCount } from '~/platform/texts/phrases'

export const hasLanguages = (): boolean => featureService.isFeatureSupported(PlatformEnums.Features.MultiLanguage)

/** In how many languages something has a name. Whoever points at it reads which. */
export function LanguageCount({ variations }: { variations: readonly { languageKey: string }[] }) {
  // The record itself is English, whether or not that stands among its translations.
  const keys = new Set(['en', ...variations.map(({ languageKey }) => languageKey.toLowerCase())])
  return <span title={arrayToLabel([...keys].map(nameLanguage))}>{writeCount(keys.size)}</span>
}
