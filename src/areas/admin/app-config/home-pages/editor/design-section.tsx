import { RotateCcw } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { MediaReference } from '~/data/theme/homepage'
import { homepageHelper } from '~/data/theme/homepage-helper'
import { Button } from '~/kit/buttons/button'
import { ColorField } from '~/kit/fields/color-field'
import { NumberField } from '~/kit/fields/number-field'
import { RangeField } from '~/kit/fields/range-field'
import { useLoaded } from '~/kit/layout/use-loaded'
import { wideStack } from '~/kit/styles/arranging.css'
import { MediaReferenceField } from '~/parts/uploads/media-reference-field'
import { emptyGuid, isEmpty } from '~/platform/guids'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { EditedHomepage } from '../store/edited-homepage'
import type { HomepageStore } from '../store/homepage-store'

/** The colours and logos that people at the place see, and how much of the menu stands in the bar. */
export const HomepageEditorDesign = observer(function HomepageEditorDesign({ store }: { store: HomepageStore }) {
  const { brand, menu } = store.page
  const { result: own } = useLoaded(homepageHelper.getBrandColors)
  const usual = t('APPCONFIG.HOMEPAGE.USUAL_COLOUR', 'The organization’s own, unless you choose one.')
  const swatches = own && [
    { value: own.brand1, label: t('APPCONFIG.HOMEPAGE.FIRST_COLOUR', 'First color') },
    { value: own.brand2, label: t('APPCONFIG.HOMEPAGE.SECOND_COLOUR', 'Second color') },
  ]
  return (
    <div className={wideStack}>
      <ColorField
        label={t('APPCONFIG.HOMEPAGE.FIRST_COLOUR', 'First color')}
        hint={brand.primaryColor ? undefined : usual}
        value={brand.primaryColor ?? ''}
        swatches={swatches}
        clearable
        onChange={(primaryColor) => change(brand, { primaryColor })}
      />
      <ColorField
        label={t('APPCONFIG.HOMEPAGE.SECOND_COLOUR', 'Second color')}
        hint={brand.secondaryColor ? undefined : usual}
        value={brand.secondaryColor ?? ''}
        swatches={swatches}
        clearable
        onChange={(secondaryColor) => change(brand, { secondaryColor })}
      />
      <Logo brand={brand} label={t('APPCONFIG.HOMEPAGE.LOGO', 'Logo')} names={onDesk} />
      <Logo brand={brand} label={t('APPCONFIG.HOMEPAGE.LOGO_ON_PHONE', 'Logo on phones')} names={onPhone} />
      <NumberField
        label={t('APPCONFIG.HOMEPAGE.MENU_ENTRIES', 'Menu entries in the bar')}
        min={3}
        max={10}
        value={menu.maxPrimaryItems || 6}
        onChange={(maxPrimaryItems) => change(menu, { maxPrimaryItems: maxPrimaryItems ?? 6 })}
      />
      {hasOwnDesign(brand) && (
        <div>
          <Button category="secondary" size="small" icon={RotateCcw} onClick={() => change(brand, noDesign())}>
            {t('APPCONFIG.HOMEPAGE.RESET_DESIGN', 'Look like the organization')}
          </Button>
        </div>
      )}
    </div>
  )
})

type Brand = EditedHomepage['brand']

const onDesk = { id: 'logoContentId', upload: 'logoWorkspaceUrl', size: 'logoSizeWeb' } as const
const onPhone = { id: 'logoMobileContentId', upload: 'logoMobileWorkspaceUrl', size: 'logoSizeMobile' } as const

interface LogoProps {
  brand: Brand
  label: string
  names: typeof onDesk | typeof onPhone
}

const Logo = observer(function Logo({ brand, label, names: { id, upload, size } }: LogoProps) {
  const logo: MediaReference | undefined = brand[upload]
    ? { workspaceUrl: brand[upload] }
    : isEmpty(brand[id])
      ? undefined
      : { contentId: brand[id] }
  return (
    <>
      <MediaReferenceField
        label={label}
        maxFiles={1}
        fileTypes={['image']}
        showsWholePictures
        value={logo ? [logo] : []}
        onChange={([chosen]) =>
          change(brand, { [id]: chosen?.contentId ?? emptyGuid(), [upload]: chosen?.workspaceUrl } as Partial<Brand>)
        }
      />
      {logo && (
        <RangeField
          label={t('APPCONFIG.HOMEPAGE.LOGO_SIZE', '{{logo}}: size', { logo: label })}
          helper={`${brand[size] || 100} %`}
          min={50}
          max={200}
          step={5}
          value={brand[size] || 100}
          onChange={(percent) => change(brand, { [size]: percent } as Partial<Brand>)}
        />
      )}
    </>
  )
})

const noDesign = (): Brand => ({
  primaryColor: '',
  secondaryColor: '',
  logoContentId: emptyGuid(),
  logoMobileContentId: emptyGuid(),
  logoWorkspaceUrl: undefined,
  logoMobileWorkspaceUrl: undefined,
  logoSizeWeb: 100,
  logoSizeMobile: 100,
})

const hasOwnDesign = (brand: Brand): boolean =>
  Boolean(brand.primaryColor || brand.secondaryColor || brand.logoWorkspaceUrl || brand.logoMobileWorkspaceUrl) ||
  !isEmpty(brand.logoContentId) ||
  !isEmpty(brand.logoMobileContentId) ||
  [brand.logoSizeWeb, brand.logoSizeMobile].some((percent) => (percent || 100) !== 100)
