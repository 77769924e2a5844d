import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { languagesHelper } from '~/platform/texts/languages-helper'
import { arrayToLabel, writeCount } from '~/platform/texts/phrases'

export const hasLanguages = (): boolean => featureService.isFeatureSupported(PlatformEnums.Features.MultiLanguage)

/** In how many languages something is called by a name. Whoever points at it reads which. */
export function LanguageCount({ variations }: { variations: readonly { languageKey: string }[] }) {
  const names = variations.flatMap(
    ({ languageKey }) => languagesHelper.getLanguageByKey(languageKey, true)?.label ?? [],
  )
  const english = languagesHelper.getLanguageByKey('en', true)?.label ?? 'English'
  return <span title={arrayToLabel(names) || english}>{writeCount(variations.length || 1)}</span>
}
