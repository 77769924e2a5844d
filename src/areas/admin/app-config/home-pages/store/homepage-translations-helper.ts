import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import { translateTexts } from '~/parts/translations/translate-texts'
import { forEachFew } from '~/platform/promises'
import { change } from '~/platform/records'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { nameLanguage } from '~/platform/texts/languages-helper'
import { escapeHtml } from '~/platform/texts/markup'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { HomepageStore } from './homepage-store'
import { listTexts, type PageText } from './page-texts'
import { decodeReservedDynamicProperties, encodeReservedDynamicProperties } from './reserved-words'

/** Has the texts of a home page translated. */
export const homepageTranslationsHelper = {
  /** All of them, whatever is there. */
  translateTo: (store: HomepageStore, language: string): Promise<void> => translateInto(store, [language], true),

  /**
   * Into all languages that the organisation has switched on: what a language lacks, and what was made of other English
   * words. What people have written themselves stays.
   */
  async translateToAll(store: HomepageStore): Promise<void> {
    try {
      const languages = await feedConfigurationClient.getEnabledLanguages()
      await translateInto(
        store,
        languages.map(({ value }) => value).filter((language) => language !== 'en'),
      )
    } catch (failure) {
      tellFailure(failure, t('TRANSLATIONS.FAILED', 'Failed to translate'))
    }
  },
}

async function translateInto(store: HomepageStore, languages: readonly string[], isAnew = false): Promise<void> {
  store.translations.note(listTexts(store.opened), languages)
  const missing = languages.flatMap((language) => {
    const texts = listTexts(store.page).filter((text) => isAnew || store.translations.needsTranslation(text, language))
    return texts.length > 0 ? [{ language, texts }] : []
  })
  if (missing.length === 0) {
    notificationHelper.showInfo(
      t(
        'APPCONFIG.HOMEPAGE.ALL_TRANSLATED',
        'Each text has a translation. To replace one, choose its language and translate into that.',
      ),
    )
    return
  }

  let done = 0
  const tellProgress = () =>
    t('APPCONFIG.HOMEPAGE.TRANSLATING', 'Translating: {{done}} of {{count | one: # language | other: # languages}}', {
      done,
      count: missing.length,
    })
  const notice = notificationHelper.showInfo(tellProgress(), 0)
  const failures: { language: string; reason: unknown }[] = []
  await forEachFew(missing, async ({ language, texts }) => {
    try {
      await translate(store, texts, language, isAnew)
      done++
      change(notice, { message: tellProgress() })
    } catch (reason) {
      failures.push({ language, reason })
    }
  })
  notice.api.close()
  if (failures.length === 0) {
    notificationHelper.showSuccess(t('APPCONFIG.HOMEPAGE.TRANSLATED', 'Translated. Have a look before you save.'))
    return
  }
  const names = escapeHtml(arrayToLabel(failures.map(({ language }) => nameLanguage(language))))
  tellFailure(
    failures[0]?.reason,
    t('APPCONFIG.HOMEPAGE.NOT_TRANSLATED', 'Failed to translate into {{names}}. Please try again.', { names }),
  )
}

async function translate(
  store: HomepageStore,
  texts: readonly PageText[],
  language: string,
  isAnew: boolean,
): Promise<void> {
  const translations = await translateTexts({
    serviceName: 'theme',
    entityName: 'Homepage',
    entityReference: store.page.id,
    languages: [language],
    texts: texts.map(({ reference, english, type }) => ({
      reference,
      text: type === 'Greeting' ? encodeReservedDynamicProperties(english) : english,
      type: type ? 'Html' : 'PlainText',
    })),
  })
  // Meanwhile people may have saved, so that all records are new, or have written something else.
  const current = listTexts(store.page)
  for (const { reference, text: translated } of translations) {
    const asked = texts.find((text) => text.reference === reference)
    const text = current.find((one) => one.reference === reference && one.english === asked?.english)
    const written = asked?.type === 'Greeting' ? decodeReservedDynamicProperties(translated) : translated
    if (!text || !written || !(isAnew || store.translations.needsTranslation(text, language))) continue
    store.translations.write(text, language, written)
  }
}
