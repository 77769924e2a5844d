import { CircleUserRound, House } from 'lucide-react'
import { profileMenu } from '~/data/users/profile-menu'
import { AdminModeEntry, ProfileCard, ProfileEntry, type ProfileCardProps } from '~/parts/users/profile-card'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { featureService } from '~/platform/features/feature-service'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

/** With the details that an administrator of people can change too. */
export const ConsoleProfileCard = (card: ProfileCardProps) => (
  <ProfileCard {...card} side="top" integration={profileMenu.getIntegrationName({ consoleView: true })}>
    <ProfileEntry icon={CircleUserRound} onClick={() => profileMenu.editProfile(card.user.id)}>
      {t('PROFILE.MENU.EDIT', 'My profile')}
    </ProfileEntry>
    {featureService.getFeature(FeatureEnums.Feature.EmployeeAppModule) !== false && (
      <ProfileEntry icon={House} href={routerService.getHref('browse') ?? undefined}>
        {t('PREFERENCES.LANDING.EMPLOYEE_APP', 'Employee app')}
      </ProfileEntry>
    )}
    <AdminModeEntry />
  </ProfileCard>
)
