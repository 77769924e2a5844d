import { useEffect, useState } from 'react'
import { themeService } from '~/data/theme/theme-service'

/** The account's own colour; nothing until it is known, and when it has none. */
export function useAccentColor(): string | undefined {
  const [accentColor, setAccentColor] = useState<string>()
  useEffect(() => {
    themeService.getAccountTheme().then(
      ({ portal }) => setAccentColor(portal.accentColor),
      () => {},
    )
  }, [])
  return accentColor
}
