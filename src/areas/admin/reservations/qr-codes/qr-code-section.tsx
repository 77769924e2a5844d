import { Download, Printer } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { translatePlaceType } from '~/data/maps/place-kinds'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { reservationResourceHelper } from '~/data/reservations/places/reservation-resource-helper'
import type { Resource } from '~/data/reservations/places/resource'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Select } from '~/kit/fields/select'
import { FoldingSection } from '~/kit/layout/folding-section'
import { useLoaded } from '~/kit/layout/use-loaded'
import { Printout } from '~/kit/media/printout'
import QrCode from '~/kit/media/qr-code'
import { stack, wideStack, wrappingRow } from '~/kit/styles/arranging.css'
import { downloadCode } from '~/parts/codes/saved-code'
import { LoadFailure } from '~/parts/screens/load-failure'
import { printElement } from '~/platform/browser/printing'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { t } from '~/platform/texts/texts'

interface Props {
  place: Resource
  onChange(changed: Pick<Resource, 'qrCodeSettings' | 'qrCodeResourcesSettings'>): void
}

const { Building, Floor, Zone } = RAZEnums.NetworkType

/** Whether a place has a code to scan, and the code itself. It is asked for once people open the section. */
export const QrCodeSection = observer(function QrCodeSection({ place, onChange }: Props) {
  const [hasOpened, setHasOpened] = useState(false)
  const [savedSetting] = useState(place.qrCodeSettings)
  useEffect(() => {
    if (!reservationSettings.getReservationConfiguration()) void reservationSettings.refreshReservationConfiguration()
  }, [])
  const { qrCodeSettings: own = 'Reservation', qrCodeResourcesSettings: below = 'Inherit', type } = place
  const title = t('RESERVATIONS.QR.TITLE', 'QR code')
  const enabled = t('RESERVATIONS.QR.ENABLED', 'Enabled')
  const disabled = t('RESERVATIONS.QR.DISABLED', 'Disabled')
  const isFixed = findFixedSetting() !== undefined
  const inherit = describeInherited(place, savedSetting)
  const hasCode = place.id && place.currentQRCodeSettings !== 'Disabled' && findFixedSetting() !== AlwaysDisabled
  const explicit = [
    { value: 'Reservation', label: enabled },
    { value: 'Disabled', label: disabled },
  ]
  return (
    <FoldingSection
      title={title}
      summary={isFixed || own === 'Inherit' ? inherit : explicit.find(({ value }) => value === own)?.label}
      onToggle={(isOpen) => isOpen && setHasOpened(true)}
    >
      <div className={wideStack}>
        <RadioGroup
          aria-label={title}
          options={[{ value: 'Inherit', label: inherit }, ...explicit]}
          value={isFixed ? 'Inherit' : own}
          disabled={isFixed}
          hint={isFixed ? t('RESERVATIONS.QR.FIXED', 'Your organization has settled this for all places.') : undefined}
          onChange={(qrCodeSettings) => onChange({ qrCodeSettings })}
        />
        {[Building, Floor, Zone].some((holder) => holder === type) && (
          <Select
            label={t('RESERVATIONS.QR.BELOW', 'Places in it')}
            options={[
              {
                value: 'Inherit',
                label: t('RESERVATIONS.QR.FROM', 'Inherit from {{type}}', { type: translateType(type) }),
              },
              ...explicit,
            ]}
            value={below}
            disabled={isFixed}
            onChange={(qrCodeResourcesSettings) => onChange({ qrCodeResourcesSettings })}
          />
        )}
        {hasOpened && hasCode && <PlaceCode place={place} />}
      </div>
    </FoldingSection>
  )
})

const { AlwaysEnabled, AlwaysDisabled, DefaultEnabled, DefaultDisabled } = ReservationEnums.ResourceQRCode

const getAccountSetting = () => reservationSettings.getReservationConfiguration()?.resourceQRCode

/** What the organisation has settled for all places, whatever they say. */
const findFixedSetting = () => [AlwaysEnabled, AlwaysDisabled].find((setting) => setting === getAccountSetting())

/** What the place has without a setting of its own, as far as anybody knows. */
function describeInherited(
  { type, currentQRCodeSettings: current }: Resource,
  savedSetting: string | undefined,
): string {
  const account = getAccountSetting()
  const inheritsEnabled = t('RESERVATIONS.QR.INHERIT_ENABLED', 'Inherit (Enabled)')
  const inheritsDisabled = t('RESERVATIONS.QR.INHERIT_DISABLED', 'Inherit (Disabled)')
  const inherits = t('RESERVATIONS.PLACE.INHERIT', 'Inherit')
  if (type === Building) {
    if (account === AlwaysEnabled || account === DefaultEnabled) return inheritsEnabled
    return account === AlwaysDisabled || account === DefaultDisabled ? inheritsDisabled : inherits
  }
  if (account === AlwaysEnabled) return t('RESERVATIONS.QR.ENABLED', 'Enabled')
  if (account === AlwaysDisabled) return t('RESERVATIONS.QR.DISABLED', 'Disabled')
  // What is in force now says nothing of the place above, as long as this one has a setting of its own.
  if (savedSetting !== 'Inherit' || !current || current === 'Undefined') return inherits
  return current === 'Disabled' ? inheritsDisabled : inheritsEnabled
}

function translateType(type: string): string {
  if (type === Building) return t('MAPS.TYPES.BUILDING', 'Building')
  if (type === Floor) return t('MAPS.TYPES.FLOOR', 'Floor')
  return type === Zone ? t('MAPS.TYPES.ZONE', 'Zone') : translatePlaceType(type)
}

/** As large as half a sheet of paper. */
const printedSize = 640

function PlaceCode({ place }: { place: Resource }) {
  const { result: link, hasFailed, reload } = useLoaded(() => reservationResourceHelper.getQRCodeLink(place.id))
  const paper = useRef<HTMLDivElement>(null)
  if (hasFailed) {
    return <LoadFailure text={t('RESERVATIONS.QR.CODE_NOT_LOADED', 'The code didn’t load.')} onTryAgain={reload} />
  }
  if (!link) return <Skeleton width={200} height={200} />

  const label = t('RESERVATIONS.QR.CODE_OF', 'QR code of {{name}}', { name: place.name })
  const passcode = findPasscode(place)
  const qrCodePrint = () => paper.current && void printElement(paper.current)
  const qrCodeDownload = () => downloadCode(link.linkUrl, place.name || place.id)
  return (
    <div className={stack}>
      <QrCode text={link.linkUrl} label={label} />
      {passcode && <p>{t('RESERVATIONS.QR.PASSCODE', 'Passcode for guests: {{passcode}}', { passcode })}</p>}
      <div className={wrappingRow}>
        {!mobileAppHelper.isApp() && (
          <Button category="blind" size="small" icon={Printer} onClick={qrCodePrint}>
            {t('COMMON.ACTIONS.PRINT', 'Print')}
          </Button>
        )}
        <Button category="blind" size="small" icon={Download} onClick={() => void qrCodeDownload()}>
          {t('COMMON.ACTIONS.DOWNLOAD', 'Download')}
        </Button>
      </div>
      <Printout ref={paper}>
        <QrCode text={link.linkUrl} label={label} size={printedSize} color="black" />
      </Printout>
    </div>
  )
}

/** Guests scan the code, and then type this. */
const findPasscode = (place: Resource): string | undefined =>
  browseReservationUIService
    .getResourceRestrictions(place)
    .findLast(({ type, value }) => type === ReservationEnums.ConstraintRule.AllowGuestAccess && value?.isAllowed)?.value
    ?.passcode
