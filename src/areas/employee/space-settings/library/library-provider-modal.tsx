import { Cloud, HardDrive, Library } from 'lucide-react'
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ToastMessage } from '~/kit/feedback/toast-message'
import { Choice, ChoiceGroup } from '~/kit/fields/choice-group'
import { Thumbnail } from '~/kit/media/thumbnail'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { Modal } from '~/kit/overlays/modal'
import { widerStack } from '~/kit/styles/arranging.css'
import { softOnGrey } from '~/kit/styles/text.css'
import { useCreateCommunityLibrary } from '~/parts/communities/library-queries'
import { t } from '~/platform/texts/texts'
import * as styles from './library.css'

interface Props {
  communityId: string
  isModalOpen: boolean
  onClose(): void
}

/** Creates the library of a community. One day people may choose who keeps its files. */
export function LibraryProviderModal({ communityId, isModalOpen, onClose }: Props) {
  const { mutate: create, isPending, isError, reset } = useCreateCommunityLibrary()
  const [provider, setProvider] = useState('Orvanti')
  const close = () => {
    reset()
    onClose()
  }
  const title = t('LIBRARY.LABELS.SELECT_PROVIDER', 'Where are the files kept?')
  return (
    <Modal show={isModalOpen} onClose={isPending ? undefined : close}>
      <ModalHeader>{title}</ModalHeader>
      <ModalBody className={widerStack}>
        <ChoiceGroup value={provider} onValueChange={setProvider} aria-label={title}>
          {listProviders().map(({ id, name, about, icon, isOffered }) => (
            <Choice key={id} id={id} disabled={!isOffered} className={styles.provider}>
              <Thumbnail iconPath={icon} size={48} />
              <span>
                <span className={styles.providerName}>{name}</span>
                <span className={softOnGrey}>{about}</span>
              </span>
            </Choice>
          ))}
        </ChoiceGroup>
        {isError && (
          <div role="alert">
            <ToastMessage
              toast={{
                type: 'warning',
                message: t('LIBRARY.TOAST.CREATE_LIBRARY_ERROR', 'The library couldn’t be created. Please try again.'),
              }}
              onDelete={reset}
            />
          </div>
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" disabled={isPending} onClick={close}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button loading={isPending} onClick={() => create({ communityId }, { onSuccess: close })}>
          {t('COMMON.ACTIONS.CREATE', 'Create')}
        </Button>
      </ModalFooter>
    </Modal>
  )
}

const listProviders = () => [
  {
    id: 'Orvanti',
    name: 'Orvanti',
    about: t('LIBRARY.PROVIDERS.HERE', 'Store this community’s files in Orvanti'),
    icon: Library,
    isOffered: true,
  },
  {
    id: 'SharePoint',
    name: 'SharePoint',
    about: t('LIBRARY.PROVIDERS.SHAREPOINT', 'Store this community’s files in SharePoint'),
    icon: HardDrive,
    isOffered: false,
  },
  {
    id: 'GoogleDrive',
    name: 'Google Drive',
    about: t('LIBRARY.PROVIDERS.SOON', 'Coming soon'),
    icon: Cloud,
    isOffered: false,
  },
]
