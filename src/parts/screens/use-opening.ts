import { useState } from 'react'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** What a button opens, a menu or a card. Its code loads when somebody first wants it. */
export function useOpening<Opened>(load: () => Promise<Opened>) {
  const [Opened, setOpened] = useState<Opened>()
  const [isOpen, setIsOpen] = useState(false)

  const open = async () => {
    try {
      const loaded = await load()
      setOpened(() => loaded)
      setIsOpen(true)
    } catch {
      notificationHelper.showError(
        t('COMMON.START.NOT_OPENED', 'This didn’t open. Check your connection, then try again.'),
      )
    }
  }
  return { Opened, isOpen, open, setIsOpen }
}
