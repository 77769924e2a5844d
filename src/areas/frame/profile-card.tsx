import { CircleUserRound } from 'lucide-react'
import { profileMenu } from '~/data/users/profile-menu'
import { AdminModeEntry, ProfileCard, ProfileEntry, type ProfileCardProps } from '~/parts/users/profile-card'
import { t } from '~/platform/texts/texts'

/** With the details that an administrator of people can change too. */
export const ConsoleProfileCard = (card: ProfileCardProps) => (
  <ProfileCard {...card} side="top" integration={profileMenu.getIntegrationName({ consoleView: true })}>
    <ProfileEntry icon={CircleUserRound} onClick={() => profileMenu.editProfile(card.user.id)}>
      {t('PROFILE.MENU.EDIT', 'My profile')}
    </ProfileEntry>
    <AdminModeEntry />
  </ProfileCard>
)
