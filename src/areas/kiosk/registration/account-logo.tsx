import { useEffect, useState } from 'react'
import { themeService } from '~/data/theme/theme-service'
import { getContentUrl } from '~/platform/requests/media-addresses'
import { logo } from './registration.css'

/** Whose guests they are. */
export function AccountLogo() {
  const [contentId, setContentId] = useState<string>()
  useEffect(() => {
    themeService.getAccountTheme().then(
      ({ portal }) => setContentId(portal.companyLogo?.contentId),
      () => {},
    )
  }, [])
  return <img className={logo} src={contentId ? getContentUrl(contentId) : 'images/orvanti-logo-dark.svg'} alt="" />
}
