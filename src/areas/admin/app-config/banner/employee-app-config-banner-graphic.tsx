/*
 * Edits what the home page shows at its top. The stored banner is read from the portal and cut
 * down to three plain fields, which a draft then holds while the form changes them. On saving,
 * both the old and the new state are reduced to what their type needs before `savePortal` gets
 * them, and its answer goes through `fieldsOf` again to become the draft's new state. The save bar
 * stays disabled while a picture or a valid address is missing or an upload is running.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { BannerGraphic } from '~/data/theme/theme'
import { Input } from '~/kit/fields/input'
import { Select } from '~/kit/fields/select'
import { PageSection } from '~/kit/layout/page-parts'
import { createDraft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { LoadedForm } from '~/parts/editing/loaded-form'
import { MediaReferenceField } from '~/parts/uploads/media-reference-field'
import { change } from '~/platform/records'
import { completeAddress, isWebAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'
import { readPortal, savePortal } from '../portal'

/** What stands at the top of the classic home. */
export default function EmployeeAppConfigBannerGraphic() {
  // `LoadedForm` hands the banner on only once it has been read, so `BannerForm` can create its
  // draft from it at its first render.
  return (
    <LoadedForm
      read={async () => fieldsOf((await readPortal()).banner)}
      failure={t('APPCONFIG.THEME_FAILED', 'Error getting your account theme. Please try again.')}
      fields={2}
    >
      {(banner) => <BannerForm banner={banner} />}
    </LoadedForm>
  )
}

type Banner = ReturnType<typeof fieldsOf>

/**
 * Gives the form fields it can use without checks: a portal with no banner becomes an undefined
 * type, an empty address and no pictures. Fields not named here, such as a channel, don't enter
 * the draft and so aren't sent.
 */
const fieldsOf = ({ type, url, contents = [] }: Partial<BannerGraphic> = {}) => ({ type, url: url ?? '', contents })

/** Each type has only what it shows. */
const toBanner = ({ type, url, contents }: Banner): Partial<BannerGraphic> => ({
  type,
  ...(type === 'Link' && { url: completeAddress(url) }),
  ...(type === 'Content' && { contents }),
})

/**
 * As an observer it is drawn again when a field of the model that it read while rendering changes.
 */
const BannerForm = observer(function BannerForm({ banner }: { banner: Banner }) {
  // The initialiser runs at the first render only, so what has been typed survives later renders.
  // Both sides of a change go through `toBanner`: from pictures to a web page, `before` has the
  // type and `contents`, `after` the type and a completed `url`.
  const [draft] = useState(() =>
    createDraft(
      banner,
      ({ before, after }) => savePortal({ before: { banner: toBanner(before) }, after: { banner: toBanner(after) } }),
      { readAnswer: (portal) => fieldsOf(portal.banner) },
    ),
  )
  // Saving waits for uploads, as `contents` may not have the new pictures until they are done.
  const [isUploading, setIsUploading] = useState(false)
  const { model } = draft
  const { type, url, contents } = model
  // Only Content and Link need something more than their type. Choosing another type empties both
  // fields, so after a switch to Link this is true until a valid address is typed.
  const isMissing = (type === 'Content' && contents.length === 0) || (type === 'Link' && !isPage(url))
  return (
    <>
      <PageSection title={t('APPCONFIG.BANNER', 'Banner')}>
        <Select
          label={t('APPCONFIG.BANNER_PAGE.TYPE', 'At the top of the home page')}
          options={listTypes()}
          value={type ?? null}
          onChange={(chosen) => chosen !== type && change(model, { type: chosen, url: '', contents: [] })}
        />
        {type === 'Link' && (
          <Input
            type="url"
            label={t('LIBRARY.LABELS.ADDRESS', 'Address')}
            labelRequired
            placeholder="https://"
            value={url}
            error={
              url.trim() !== '' &&
              !isPage(url) &&
              t('COMMON.ERRORS.WEB_ADDRESS', 'This isn’t a web address. One looks like “https://harbour.example/menu”.')
            }
            onChange={({ target }) => change(model, { url: target.value })}
          />
        )}
        {type === 'Content' && (
          <MediaReferenceField
            label={t('APPCONFIG.BANNER_PAGE.PICTURES', 'Pictures')}
            labelRequired
            hint={t('APPCONFIG.BANNER_PAGE.PICTURES_HINT', 'Several of them take turns.')}
            fileTypes={['image']}
            value={contents}
            onChange={(pictures) => change(model, { contents: pictures })}
            onProcessing={setIsUploading}
          />
        )}
      </PageSection>
      <DraftSaveBar draft={draft} isDisabled={isMissing || isUploading} />
    </>
  )
})

/**
 * Asks for a dot as well, so a single word such as “kilnside” isn't taken for a page.
 */
const isPage = (address: string): boolean => address.includes('.') && isWebAddress(address)

/**
 * A function, so that the labels are looked up at each render and not once when the module loads.
 * With `as const` the values keep their literal types, which lets the chosen one go into the model
 * as a banner type.
 */
const listTypes = () =>
  [
    { value: 'Default', label: t('APPCONFIG.BANNER_PAGE.DEFAULT', 'The picture that comes with the app') },
    { value: 'Content', label: t('APPCONFIG.BANNER_PAGE.CONTENT', 'Pictures of your own') },
    { value: 'Feed', label: t('APPCONFIG.BANNER_PAGE.FEED', 'The newest posts') },
    { value: 'FeaturedPost', label: t('APPCONFIG.BANNER_PAGE.FEATURED', 'Featured posts') },
    { value: 'Link', label: t('APPCONFIG.BANNER_PAGE.LINK', 'A web page') },
    { value: 'None', label: t('APPCONFIG.BANNER_PAGE.NONE', 'Nothing') },
  ] as const
