import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { MediaFile } from '~/data/uploads/media-file'
import { TextButton } from '~/kit/buttons/text-button'
import { CheckboxGroup } from '~/kit/fields/checkbox'
import { ColorField } from '~/kit/fields/color-field'
import { Input } from '~/kit/fields/input'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Switch } from '~/kit/fields/switch'
import { TextArea } from '~/kit/fields/text-area'
import { IconField } from '~/kit/icons/icon-field'
import { FoldingSection } from '~/kit/layout/folding-section'
import { FieldPair } from '~/kit/layout/page-parts'
import { row, wideStack } from '~/kit/styles/arranging.css'
import { LanguageMenu } from '~/parts/translations/language-menu'
import { writtenText } from '~/parts/translations/translatable-text'
import { useTranslating } from '~/parts/translations/use-translating'
import { MediaChooser } from '~/parts/uploads/media-chooser'
import { AppLinksEnums } from '~/platform/enums/app-links-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { readTextIn, writeTextIn } from '~/platform/texts/written-texts'
import { hasLanguages } from '../language-count'
import type { AppForm } from './app-form'
import { AppCategoryField } from './app-category-field'

interface Props {
  form: AppForm
}

/** Where it leads. The page there brings its name and its picture. */
export const AppPage = observer(function AppPage({ form, autoFocus }: Props & { autoFocus: boolean }) {
  const { model, page, address } = form
  return (
    <Input
      type="url"
      label={t('LIBRARY.LABELS.ADDRESS', 'Address')}
      labelRequired
      autoFocus={autoFocus}
      placeholder="https://"
      value={model.url}
      error={
        page.hasLeft && model.url.trim() && !address
          ? t('APPCONFIG.APP_LINKS.BAD_URL', 'Invalid URL format')
          : undefined
      }
      helper={
        page.isReading
          ? t('APPCONFIG.APP_LINKS.READING', 'Reading the page…')
          : address && (
              <TextButton onClick={() => void form.restore()}>
                {t('APPCONFIG.APP_LINKS.TAKE_OVER', 'Fill in from the page')}
              </TextButton>
            )
      }
      onChange={({ target }) => change(model, { url: target.value })}
      onBlur={() => void form.leaveAddress()}
      onKeyDown={(event) => {
        if (event.key !== 'Enter' || form.isComplete) return
        // Whoever has only typed the address wants to see what is there.
        event.preventDefault()
        void form.leaveAddress()
      }}
    />
  )
})

/** Its name and what it is for, in one language at a time. */
export const AppTexts = observer(function AppTexts({ form: { model }, appId }: Props & { appId?: string }) {
  const [language, setLanguage] = useState('en')
  const { translate, isTranslating, languages } = useTranslating({
    language,
    source: { serviceName: 'applinks', entityName: 'AppLink', entityReference: appId },
    listTexts: () => [writtenText('name', model, 'name'), writtenText('description', model, 'description')],
  })
  const english = (text: string) => (language === 'en' ? '' : text)
  return (
    <div className={wideStack}>
      {hasLanguages() && (
        <div className={row}>
          <LanguageMenu
            languages={languages}
            language={language}
            onChange={setLanguage}
            onTranslate={model.name.trim() || model.description.trim() ? translate : undefined}
            onClear={() => {
              change(model, { variations: [] })
              setLanguage('en')
            }}
            disabled={isTranslating}
          />
        </div>
      )}
      <Input
        label={t('COMMON.LABELS.NAME', 'Name')}
        labelRequired={language === 'en'}
        placeholder={english(model.name)}
        value={readTextIn(model, 'name', language)}
        onChange={({ target }) => writeTextIn(model, 'name', language, target.value)}
      />
      <TextArea
        label={t('COMMON.LABELS.DESCRIPTION', 'Description')}
        placeholder={english(model.description)}
        value={readTextIn(model, 'description', language)}
        onChange={({ target }) => writeTextIn(model, 'description', language, target.value)}
      />
    </div>
  )
})

export const AppLook = observer(function AppLook({
  form: { model, lacksIcon },
  onUploading,
}: Props & { onUploading(isUploading: boolean): void }) {
  const picture = model.picture ?? readPicture(model.thumbnailUrl)
  return (
    <div className={wideStack}>
      <MediaChooser
        label={t('UPLOADS.LABELS.PICTURE', 'Picture')}
        maxFiles={1}
        fileTypes={['image']}
        value={picture ? [picture] : []}
        onProcessing={onUploading}
        onChange={([file = null]) => change(model, { picture: file, thumbnailUrl: '' })}
      />
      <FieldPair>
        <IconField
          label={t('APPCONFIG.APP_LINKS.ICON', 'Icon')}
          value={model.iconClass}
          clearable
          error={
            lacksIcon
              ? t('APPCONFIG.APP_LINKS.NEEDS_ICON', 'The menu shows apps by their icons. Choose one.')
              : undefined
          }
          onChange={(iconClass) => change(model, { iconClass })}
        />
        <ColorField
          label={t('APPCONFIG.APP_LINKS.COLOR', 'Color of the icon')}
          clearable
          value={model.color}
          onChange={(color) => change(model, { color })}
        />
      </FieldPair>
    </div>
  )
})

/** What the app has already is known by its address alone. */
const readPicture = (address: string): MediaFile | undefined =>
  address
    ? {
        id: address,
        name: t('UPLOADS.LABELS.PICTURE', 'Picture'),
        source: 'library',
        type: 'image',
        thumbnailUrl: address,
      }
    : undefined

/** Where people come across it, and how it opens there. */
export const AppPlaces = observer(function AppPlaces({
  form: { model, refusesFrames },
  categoryCount,
}: Props & { categoryCount: number | undefined }) {
  const { PromotionType, LaunchType } = AppLinksEnums
  return (
    <>
      <CheckboxGroup
        label={t('APPCONFIG.APP_LINKS.PLACES', 'Where it stands')}
        options={[
          { value: PromotionType.AppSection, label: t('APPCONFIG.APP_LINKS.IN_APPS', 'In the Apps section') },
          { value: PromotionType.HomeWidget, label: t('APPCONFIG.APP_LINKS.AT_HOME', 'On the home page') },
          { value: PromotionType.PrimaryNavigation, label: t('APPCONFIG.APP_LINKS.IN_MENU', 'In the menu') },
        ]}
        value={model.promotedTo}
        onChange={(promotedTo) => change(model, { promotedTo })}
      />
      <RadioGroup
        label={t('APPCONFIG.APP_LINKS.OPENS', 'Opens')}
        options={[
          { value: LaunchType.NewTab, label: t('APPCONFIG.APP_LINKS.NEW_TAB', 'In a new tab') },
          {
            value: LaunchType.Inline,
            label: t('APPCONFIG.APP_LINKS.INLINE', 'Inside the employee app'),
            disabled: refusesFrames,
            hint: refusesFrames
              ? t('APPCONFIG.APP_LINKS.REFUSES_FRAMES', 'This page doesn’t let itself be shown there.')
              : undefined,
          },
        ]}
        value={model.openLinkIn}
        onChange={(openLinkIn) => change(model, { openLinkIn })}
      />
      <AppCategoryField
        category={model.category}
        categoryCount={categoryCount}
        onChange={(category) => change(model, { category })}
      />
    </>
  )
})

/** What it is told about people, and whether it is there at all. */
export const AppAccess = observer(function AppAccess({ form: { model } }: Props) {
  const { queryParameters } = model
  return (
    <>
      <FoldingSection
        title={t('APPCONFIG.APP_LINKS.TELL', 'Tell the app who opens it')}
        isOpenAtFirst={queryParameters.length > 0}
      >
        <CheckboxGroup
          aria-label={t('APPCONFIG.APP_LINKS.TELL', 'Tell the app who opens it')}
          options={listFacts()}
          value={listFacts().flatMap(({ value }) =>
            queryParameters.some(({ name }) => name === value) ? [value] : [],
          )}
          onChange={(chosen) => change(model, { queryParameters: joinFacts(chosen, queryParameters) })}
        />
        {queryParameters.length > 0 && (
          <Switch
            label={t('APPCONFIG.APP_LINKS.SIGNED', 'Sign it')}
            hint={t('APPCONFIG.APP_LINKS.SIGNED_HINT', 'The app can be sure then that it comes from here.')}
            checked={model.isSignedIdentity}
            onChange={(isSignedIdentity) => change(model, { isSignedIdentity })}
          />
        )}
      </FoldingSection>
      <Switch
        label={t('APPCONFIG.APP_LINKS.IS_ON', 'On')}
        hint={t('APPCONFIG.APP_LINKS.IS_ON_HINT', 'Nobody sees an app that is off.')}
        checked={model.isEnabled}
        onChange={(isEnabled) => change(model, { isEnabled })}
      />
    </>
  )
})

const listFacts = () => [
  { value: 'id', label: t('APPCONFIG.APP_LINKS.TELL_ID', 'Their ID') },
  { value: 'email', label: t('APPCONFIG.APP_LINKS.TELL_EMAIL', 'Email address') },
  { value: 'firstName', label: t('APPCONFIG.APP_LINKS.TELL_FIRST_NAME', 'First name') },
  { value: 'lastName', label: t('APPCONFIG.APP_LINKS.TELL_LAST_NAME', 'Last name') },
]

/** What others have let an app know stays. */
const joinFacts = (chosen: readonly string[], before: readonly { key: string; name: string }[]) => [
  ...before.filter(({ name }) => chosen.includes(name) || !listFacts().some(({ value }) => value === name)),
  ...chosen.filter((name) => !before.some((one) => one.name === name)).map((name) => ({ key: name, name })),
]
