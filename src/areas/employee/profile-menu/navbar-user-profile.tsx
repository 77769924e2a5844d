import { OwnFace, ProfileButton } from '~/parts/users/profile-button'
import { useAccentColor } from '~/parts/users/use-accent-color'

/** The person's face in the bar of the employee app, and the menu behind it. */
export function BrowseNavbarUserProfile() {
  const accentColor = useAccentColor()
  return (
    <ProfileButton loadCard={loadCard}>
      <OwnFace size={36} tint={accentColor} />
    </ProfileButton>
  )
}

const loadCard = async () => (await import('./employee-profile-card')).EmployeeProfileCard
