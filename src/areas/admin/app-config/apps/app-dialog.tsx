import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { AppLink } from '~/data/app-links/app-link'
import { appLinksApiService } from '~/data/app-links/app-links-api-service'
import { findHighestPlaces, type OwnPlace } from '~/data/locations/own-places'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { ReadFirst } from '~/parts/editing/read-first'
import { SaveFooter } from '~/parts/editing/save-footer'
import type { DialogProps } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { ReachField } from '../reach/reach-field'
import { createAppForm } from './app-form'
import { AppAccess, AppLook, AppPage, AppPlaces, AppTexts } from './app-fields'

type Props = DialogProps<'employeeAppConfigEditAppLink'>

/** An app of the organisation: a page elsewhere, with its name, its look and whom it is for. */
export default function EmployeeAppConfigEditAppLink(dialog: Props) {
  return (
    <ReadFirst
      title={getTitle(dialog.resolve.item)}
      read={readSurroundings}
      failure={t('APPCONFIG.APP_LINKS.FORM_NOT_LOADED', 'The form didn’t load.')}
    >
      {(surroundings) => <Body {...dialog} {...surroundings} />}
    </ReadFirst>
  )
}

const getTitle = (app: AppLink | null) =>
  app ? t('APPCONFIG.APP_LINKS.EDIT', 'Edit app') : t('APPCONFIG.APP_LINKS.ADD', 'Add app')

interface Surroundings {
  places: OwnPlace[]
  /** Nobody has to know it. */
  categoryCount: number | undefined
}

async function readSurroundings(): Promise<Surroundings> {
  const counting = appLinksApiService.getCategories({ start: 0, limit: 0 }).then(
    ({ size }) => size,
    () => undefined,
  )
  return { places: await findHighestPlaces(), categoryCount: await counting }
}

const Body = observer(function Body({
  resolve: { item },
  places,
  categoryCount,
  close,
  dismiss,
  guard,
}: Props & Surroundings) {
  const [form] = useState(() => createAppForm(item, places))
  const [isUploading, setIsUploading] = useState(false)
  const { model, isChanged, isComplete } = form
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])
  return (
    <>
      <ModalHeader>{getTitle(item)}</ModalHeader>
      <ModalBody isTall className={widerStack}>
        <AppPage form={form} autoFocus={!item} />
        <AppTexts form={form} appId={item?.id} />
        <AppLook form={form} onUploading={setIsUploading} />
        <AppPlaces form={form} categoryCount={categoryCount} />
        <ReachField reach={model.reach} places={places} onChange={(reach) => change(model, { reach })} />
        <AppAccess form={form} />
      </ModalBody>
      <SaveFooter
        isChanged={isChanged && isComplete && !isUploading}
        save={form.save}
        onSaved={() => close(true)}
        saveLabel={item ? undefined : t('COMMON.ACTIONS.ADD', 'Add')}
        failure={t('APPCONFIG.APP_LINKS.NOT_SAVED', 'The app wasn’t saved. Please try again.')}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
})
