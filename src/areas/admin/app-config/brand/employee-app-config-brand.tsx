import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { defaultColors } from '~/data/theme/theme-service'
import { ColorField } from '~/kit/fields/color-field'
import { useLoaded } from '~/kit/layout/use-loaded'
import { FieldPair, PageSection } from '~/kit/layout/page-parts'
import type { Draft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { LoadingForm } from '~/parts/editing/editor-states'
import { LoadedForm } from '~/parts/editing/loaded-form'
import { CardTemplateChoice } from '~/parts/library/card-template-choice'
import { LoadFailure } from '~/parts/screens/load-failure'
import { MediaReferenceField } from '~/parts/uploads/media-reference-field'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import {
  type Brand,
  createBrandDraft,
  type PostTemplate,
  quickPostTypes,
  readBrand,
  readPostTemplates,
} from './brand-draft'

/** The organisation's logo and colours, and what its posts look like as cards. */
export default function EmployeeAppConfigBrand() {
  return (
    <LoadedForm
      read={readBrand}
      failure={t('APPCONFIG.THEME_FAILED', 'Error getting your account theme. Please try again.')}
    >
      {(brand) => <BrandForm brand={brand} />}
    </LoadedForm>
  )
}

const BrandForm = observer(function BrandForm({ brand }: { brand: Brand }) {
  const [draft] = useState(() => createBrandDraft(brand))
  const [isUploading, setIsUploading] = useState(false)
  const { accentColor, secondaryAccentColor, companyLogo } = draft.model
  return (
    <>
      <PageSection title={t('APPCONFIG.BRAND_PAGE.LOOK', 'Logo and colors')}>
        <MediaReferenceField
          label={t('APPCONFIG.BRAND_PAGE.LOGO', 'Logo')}
          hint={t('APPCONFIG.BRAND_PAGE.LOGO_HINT', 'At the top of the employee app, unless a home page has its own.')}
          showsWholePictures
          maxFiles={1}
          fileTypes={['image']}
          value={companyLogo ? [companyLogo] : []}
          onChange={([logo = null]) => change(draft.model, { companyLogo: logo })}
          onProcessing={setIsUploading}
        />
        <FieldPair>
          <ColorField
            label={t('APPCONFIG.BRAND_PAGE.PRIMARY', 'Primary color')}
            hint={t('APPCONFIG.BRAND_PAGE.PRIMARY_HINT', 'Buttons and links. Light colors become darker there.')}
            value={accentColor ?? defaultColors.brand1}
            clearable={accentColor !== null}
            onChange={(color) => change(draft.model, { accentColor: color || null })}
          />
          <ColorField
            label={t('APPCONFIG.BRAND_PAGE.SECONDARY', 'Secondary color')}
            hint={t('APPCONFIG.BRAND_PAGE.SECONDARY_HINT', 'Large areas, such as the greeting.')}
            value={secondaryAccentColor ?? defaultColors.brand2}
            clearable={secondaryAccentColor !== null}
            onChange={(color) => change(draft.model, { secondaryAccentColor: color || null })}
          />
        </FieldPair>
      </PageSection>
      <PageSection title={t('APPCONFIG.BRAND_PAGE.CARDS', 'Posts as cards')}>
        <p>{t('APPCONFIG.BRAND_PAGE.CARDS_HINT', 'Displays show posts as cards. Choose a template for each kind.')}</p>
        <PostCards draft={draft} />
      </PageSection>
      <DraftSaveBar draft={draft} isDisabled={isUploading} />
    </>
  )
})

const PostCards = observer(function PostCards({ draft }: { draft: Draft<Brand> }) {
  const { result, hasFailed, reload } = useLoaded(readPostTemplates)
  const { saved, isSaving, model } = draft
  useEffect(() => {
    // People may save the look before these are here.
    if (result && !saved.postTemplates && !isSaving) draft.renew({ ...saved, postTemplates: result })
  }, [draft, result, saved, isSaving])
  const { postTemplates } = model
  if (!postTemplates)
    return hasFailed ? <LoadFailure onTryAgain={reload} /> : <LoadingForm fields={quickPostTypes.length} />
  const setTemplate = (index: number, template: PostTemplate) =>
    change(model, { postTemplates: postTemplates.with(index, template) })
  return (
    <ul>
      {postTemplates.map(({ postType, ...template }, index) => (
        <CardTemplateChoice
          key={postType}
          title={nameType(postType)}
          template={
            template.cardTemplateId
              ? {
                  id: template.cardTemplateId,
                  name: template.cardTemplateName ?? undefined,
                  iconUrl: template.cardTemplateIconUrl,
                }
              : null
          }
          onChange={(chosen) =>
            setTemplate(index, {
              postType,
              ...(chosen && {
                cardTemplateId: chosen.id,
                cardTemplateName: chosen.name,
                cardTemplateIconUrl: chosen.iconUrl,
              }),
            })
          }
        />
      ))}
    </ul>
  )
})

const nameType = (postType: PostTemplate['postType']): string =>
  ({
    Text: t('APPCONFIG.BRAND_PAGE.TEXT', 'Text alone'),
    Image: t('APPCONFIG.BRAND_PAGE.IMAGE', 'With a picture'),
    Video: t('APPCONFIG.BRAND_PAGE.VIDEO', 'With a video'),
    MediaCollection: t('APPCONFIG.BRAND_PAGE.SEVERAL', 'With several pictures or videos'),
  })[postType]
