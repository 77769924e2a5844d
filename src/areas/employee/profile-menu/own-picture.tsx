import { observer } from 'mobx-react-lite'
import { ownProfile } from '~/data/users/own-profile'
import type { User } from '~/data/users/user'
import { OwnFace } from '~/parts/users/profile-button'
import { ProfilePicture } from '~/parts/users/profile-picture'
import { useAccentColor } from '~/parts/users/use-accent-color'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** The signed-in person's face and name. A new picture is saved at once. */
export const OwnPicture = observer(function OwnPicture({ user }: { user: User }) {
  const accentColor = useAccentColor()
  return (
    <ProfilePicture
      name={user.name}
      face={<OwnFace size={80} tint={accentColor} />}
      hasPicture={Boolean(user.thumbnail)}
      onChange={savePicture}
      onRemove={removePicture}
    />
  )
})

async function removePicture(): Promise<void> {
  const isConfirmed = await modalService.confirm({
    title: t('PROFILE.PICTURE.REMOVE', 'Remove your picture?'),
    content: t('PROFILE.PICTURE.REMOVE_TEXT', 'Colleagues will see your initials instead.'),
    confirmLabel: t('COMMON.ACTIONS.REMOVE', 'Remove'),
    isDestructive: true,
  })
  if (isConfirmed) await savePicture('')
}

const savePicture = (address: string) => ownProfile.saveAvatar(address).catch(() => notificationHelper.showError())
