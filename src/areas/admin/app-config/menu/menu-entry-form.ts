import { observable, toJS } from 'mobx'
import type { SectionMenuItem } from '~/data/navigation/section-menu'
import { sectionMenuHelper } from '~/data/navigation/section-menu-helper'
import { themeService } from '~/data/theme/theme-service'
import { byField, findChangedFields, repeatChange } from '~/platform/changes'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { change, deepCopy } from '~/platform/records'
import { byLanguage } from '~/platform/texts/written-texts'
import { hasLanguages } from '../language-count'
import { type ChosenReach, isReachComplete, joinReach, readReach, writeReach } from '../reach/reach'
import { readNames, type WrittenTexts, writeNames } from '../written-names'

interface EntryModel extends WrittenTexts {
  isEnabled: boolean
  reach: ChosenReach
}

export type MenuEntryForm = ReturnType<typeof createMenuEntryForm>

/** An entry of the menu while people edit it. */
export function createMenuEntryForm(entry: SectionMenuItem, places: readonly { id: string }[]) {
  const isApp = entry.type === ConsoleEnums.SectionMenuType.AppLinks
  const usualName = isApp ? entry.name : sectionMenuHelper.getSectionDefaultName(entry.key)
  const start = readEntry(entry, usualName, places)
  const model: EntryModel = observable(deepCopy(start))

  function write({ isEnabled, reach, ...texts }: EntryModel): Partial<SectionMenuItem> {
    const { name, variations } = writeNames(texts)
    // An app keeps its own name, also when that changes.
    const others = variations.filter(({ languageKey }) => !isApp || languageKey !== 'en')
    const isUsual = others.length === 1 && others[0]?.languageKey === 'en' && others[0].name === usualName
    return {
      isDisabled: !isEnabled,
      rules: [{ criteria: writeReach(reach, places) }],
      ...(!isApp && { name }),
      ...(hasLanguages() && { variations: isUsual ? [] : others }),
    }
  }
  const findChanges = () => findChangedFields(write(start), write(toJS(model)))
  return {
    entry,
    model,
    isApp,
    get isChanged() {
      return Object.keys(findChanges()).length > 0
    },
    get isComplete() {
      return writeNames(toJS(model)).name.trim() !== '' && isReachComplete(model.reach)
    },
    clearTranslations: () => change(model, { name: usualName, variations: [] }),
    /** Only what is new, with what others have changed meanwhile: names and whom it is for go out as whole lists. */
    async save() {
      const current = readEntry(await themeService.getAdminSectionMenu(entry.id), usualName, places)
      const joined = repeatChange(current, { before: start, after: toJS(model) }, joins)
      return themeService.patchSectionMenu(entry.id, findChangedFields(write(current), write(joined)))
    },
  }
}

const joins = byField<EntryModel>({ variations: byLanguage, reach: joinReach })

/** Servers say "Channels" for what people know by another name as long as nobody has given it one. */
function readEntry(entry: SectionMenuItem, usualName: string, places: readonly { id: string }[]): EntryModel {
  const { name, variations } = readNames({ name: entry.name, variations: entry.variations })
  const isUnnamed = entry.key === ConsoleEnums.SectionMenu.Channels && entry.variations.length === 0
  return {
    name: isUnnamed && name === 'Channels' ? usualName : name,
    variations,
    isEnabled: !entry.isDisabled,
    reach: readReach(entry.rules[0]?.criteria ?? [], places),
  }
}
