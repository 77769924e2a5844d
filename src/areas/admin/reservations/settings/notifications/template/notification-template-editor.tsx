import { useEffect, useState } from 'react'
import type { NetworkNotificationConfiguration } from '~/data/reservations/settings/notification-configuration'
import { notificationConfigurationClient } from '~/data/reservations/settings/notification-configuration-client'
import { Switch } from '~/kit/fields/switch'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { SaveFooter } from '~/parts/editing/save-footer'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { EmailLookFields } from '~/parts/notifications/email-look-fields'
import type { DialogProps } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { serviceUtils } from '~/platform/requests/service-utils'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { EventTextsFields } from './event-texts-fields'
import {
  changeTemplate,
  createTemplateOnce,
  isTemplateChanged,
  readTemplateDraft,
  type TemplateDraft,
} from './template-draft'
import { useWayDown } from './use-way-down'

/** What people are sent about reservations at one location or floor, and how that looks. */
export default function NotificationTemplateEditor({
  resolve: { model },
  close,
  dismiss,
  guard,
}: DialogProps<'notificationTemplateEditor'>) {
  const [start] = useState(() => readTemplateDraft(model))
  const [draft, setDraft] = useState(start)
  const [location, setLocation] = useState<ChosenNetwork | null>(() => (model ? readPlace(model) : null))
  const [isMissing, setIsMissing] = useState(false)
  const [isProcessing, setIsProcessing] = useState(false)
  const [create] = useState(createTemplateOnce)
  const change = (changed: Partial<TemplateDraft>) => setDraft((newest) => ({ ...newest, ...changed }))
  const isChanged = isTemplateChanged({ before: start, after: draft }) || (!model && location !== null)
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const save = async () => {
    if (!location?.id) {
      setIsMissing(true)
      throw chooseLocation()
    }
    const { id, networkId = id, type = RAZEnums.NetworkType.Default } = location
    const place = { id, networkId, type }
    return model ? changeTemplate(place, { before: start, after: draft }) : create({ place, draft })
  }
  const wayDown = useWayDown(location)
  return (
    <>
      <ModalHeader subtitle={model && [wayDown, model.networkName].filter(Boolean).join(' › ')}>
        {t('RESERVATIONS.TEMPLATES.EDIT', 'Notifications of a location')}
      </ModalHeader>
      <ModalBody className={widerStack}>
        {!model && (
          <PlaceField
            location={location}
            hint={wayDown}
            error={isMissing && !location ? chooseLocation() : undefined}
            onChange={setLocation}
          />
        )}
        <div>
          <Switch
            label={t('RESERVATIONS.NOTIFICATIONS.EMAIL', 'Emails')}
            checked={draft.isEmailNotificationEnabled}
            onChange={(isEmailNotificationEnabled) => change({ isEmailNotificationEnabled })}
          />
          <Switch
            label={t('RESERVATIONS.NOTIFICATIONS.DIGEST', 'Weekly digest')}
            checked={draft.isWeeklyDigestEnabled}
            onChange={(isWeeklyDigestEnabled) => change({ isWeeklyDigestEnabled })}
          />
          <Switch
            label={t('RESERVATIONS.NOTIFICATIONS.CHAT', 'Chat')}
            checked={draft.isEnterpriseMessagingEnabled}
            onChange={(isEnterpriseMessagingEnabled) => change({ isEnterpriseMessagingEnabled })}
          />
          <Switch
            label={t('RESERVATIONS.NOTIFICATIONS.ATTENDANCE', 'Emails ask people whether they come')}
            checked={draft.isAttendanceEnabled}
            onChange={(isAttendanceEnabled) => change({ isAttendanceEnabled })}
          />
          {location?.type !== RAZEnums.NetworkType.Floor && (
            <Switch
              label={t('RESERVATIONS.TEMPLATES.BELOW', 'The same for all below it')}
              hint={t('RESERVATIONS.TEMPLATES.BELOW_HINT', 'Unless they have something of their own.')}
              checked={draft.applyToSublocations}
              onChange={(applyToSublocations) => change({ applyToSublocations })}
            />
          )}
        </div>
        <EmailLookFields look={draft} onChange={change} onProcessing={setIsProcessing} />
        <EventTextsFields events={draft.events} onChange={(events) => change({ events })} />
      </ModalBody>
      <SaveFooter
        isChanged={isChanged && !isProcessing}
        save={save}
        failure={t('RESERVATIONS.TEMPLATES.NOT_SAVED', 'There was an error saving your changes')}
        onSaved={(saved) => {
          notificationHelper.showSuccess()
          close(saved)
        }}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
}

const chooseLocation = () => t('RESERVATIONS.TEMPLATES.NO_LOCATION', 'Choose a location first.')

const readPlace = ({ networkId, networkName, networkType, parentId }: NetworkNotificationConfiguration) => ({
  id: networkId,
  name: networkName,
  type: networkType,
  networkId: networkType === RAZEnums.NetworkType.Floor ? parentId : networkId,
})

interface PlaceProps {
  location: ChosenNetwork | null
  hint: string | undefined
  error: string | undefined
  onChange: (location: ChosenNetwork | null) => void
}

/** Only for new ones. What has notifications of its own already can't be chosen. */
function PlaceField({ location, onChange, ...texts }: PlaceProps) {
  const { result: takenIds = [] } = useLoaded(readTakenIds)
  return (
    <NetworkPickerInput
      label={t('COMMON.LABELS.LOCATION', 'Location')}
      labelRequired
      {...texts}
      options={{
        includeFloors: true,
        networkAdminOnly: true,
        excludeNetworks: takenIds,
        disabledTooltip: t('RESERVATIONS.TEMPLATES.TAKEN', 'It has notifications of its own, or isn’t yours.'),
      }}
      allowEmptyValue
      network={location}
      onChange={({ network }) => onChange(network)}
    />
  )
}

const readTakenIds = () => {
  const { getNetworkNotificationConfigurations } = notificationConfigurationClient
  const { currentNetworkId } = sessionService.getUserSession()
  return serviceUtils
    .getAllItemsPaged(getNetworkNotificationConfigurations, String(currentNetworkId), { limit: 300 })
    .map(({ items }) => items.map(({ networkId }) => networkId))
}
