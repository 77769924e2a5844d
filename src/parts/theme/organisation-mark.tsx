import type { EmployeeAppTheme, HomepageBrand } from '~/data/theme/homepage'
import { getContentUrl } from '~/platform/requests/media-addresses'
import { authorizationService } from '~/platform/session/authorization-service'
import * as styles from './organisation-mark.css'

interface Props {
  /** Nothing before it has arrived. */
  theme: Partial<EmployeeAppTheme> | undefined
  /** Where there is little room, organisations may have another logo. */
  isCompact: boolean
}

/** Whose app it is: its logo, or its name. */
export function OrganisationMark({ theme, isCompact }: Props) {
  if (!theme) return null
  if (theme.brand) return <Logo brand={theme.brand} isCompact={isCompact} />
  return <span className={styles.name}>{authorizationService.getCurrentUser()?.accountName}</span>
}

function Logo({ brand, isCompact }: { brand: HomepageBrand; isCompact: boolean }) {
  const contentId = isCompact ? brand.logoMobileContentId : brand.logoContentId
  const percent = (isCompact ? brand.logoSizeMobile : brand.logoSizeWeb) ?? 0
  return (
    <img
      className={styles.logo}
      src={contentId ? getContentUrl(contentId) : 'images/orvanti-logo-dark.svg'}
      alt=""
      style={{ '--scale': percent > 0 ? percent / 100 : 1 }}
    />
  )
}
