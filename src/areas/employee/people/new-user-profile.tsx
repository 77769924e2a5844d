import { Camera, Pencil, Trash2, Upload } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { libraryUploads } from '~/data/library/library-uploads'
import { pictureFiles, uploadPicture } from '~/data/library/picture-upload'
import { ownPage } from '~/data/users/own-page'
import { Button } from '~/kit/buttons/button'
import { OverlayActionButton } from '~/kit/buttons/overlay-action-button'
import { Menu } from '~/kit/overlays/menu'
import type { PersonStore } from '~/parts/users/person/person-store'
import { ovQueryClient } from '~/parts/screens/query-client'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { UserProfile } from './user-profile'

/** The page of a person, where they arrange their own: what it says about them, and the picture behind it. */
export const NewUserProfile = ({ id }: { id: string }) => <UserProfile id={id} OwnActions={OwnActions} />

const OwnActions = observer(function OwnActions({ store }: { store: PersonStore }) {
  const { person, cover } = store
  if (!person) return null
  const edit = async () => {
    const saved = await modalService.ask({ component: 'editProfileModal', resolve: { user: person } })
    if (saved) refreshCards(person.id)
  }
  return (
    <>
      <Button category="onDeep" size="jumbo" icon={Pencil} onClick={edit}>
        {t('EMPLOYEEAPP.USER_PROFILE.ACTIONS.EDIT_PROFILE', 'Edit profile')}
      </Button>
      <CoverButton hasCover={Boolean(cover?.url)} onChange={() => refreshCards(person.id)} />
    </>
  )
})

/** Small cards of the person stand all over the app. */
function refreshCards(id: string): void {
  for (const name of ['profileUsers', 'coverPhoto']) void ovQueryClient.invalidateQueries({ queryKey: [name, id] })
}

/** Puts another picture behind the profile, or takes it away. */
function CoverButton({ hasCover, onChange }: { hasCover: boolean; onChange(): void }) {
  const [isRemoving, setIsRemoving] = useState(false)
  const choose = async () => {
    const [file] = await libraryUploads.openFileBrowser(pictureFiles)
    if (!file) return
    const imageSrc = URL.createObjectURL(file)
    await modalService.ask({
      component: 'imageCropModal',
      size: 'lg',
      resolve: {
        imageSrc,
        imageName: file.name,
        title: t('EMPLOYEEAPP.USER_PROFILE.ACTIONS.UPLOAD_COVER_PHOTO', 'Upload cover photo'),
        aspect: 9 / 4,
        save: async (picture) => {
          await ownPage.saveCover(await uploadPicture([picture]))
          onChange()
        },
      },
    })
    URL.revokeObjectURL(imageSrc)
  }
  const remove = async () => {
    setIsRemoving(true)
    try {
      await ownPage.removeCover()
      onChange()
    } catch {
      notificationHelper.showError(
        t('EMPLOYEEAPP.USER_PROFILE.ERRORS.COVER_REMOVAL', 'The cover photo wasn’t removed. Please try again.'),
      )
    }
    setIsRemoving(false)
  }
  const text = t('EMPLOYEEAPP.USER_PROFILE.ACTIONS.EDIT_COVER_PHOTO', 'Edit cover photo')
  if (!hasCover) return <OverlayActionButton icon={Camera} text={text} onClick={choose} />
  return (
    <Menu
      title={text}
      align="end"
      items={[
        { value: 'upload', label: t('COMMON.ACTIONS.UPLOAD', 'Upload'), icon: Upload },
        { value: 'remove', label: t('COMMON.ACTIONS.REMOVE', 'Remove'), icon: Trash2, isNegative: true },
      ]}
      onAction={(action) => void (action === 'upload' ? choose() : remove())}
    >
      <OverlayActionButton icon={Camera} text={text} isLoading={isRemoving} />
    </Menu>
  )
}
