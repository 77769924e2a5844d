import { useState } from 'react'
import { useTranslations } from '~/kit/translations'
import { createFailureMessage } from '~/platform/toasts'

/** What a button opens, a menu or a card. Its code loads when somebody first wants it. */
export function useOpening<Opened>(load: () => Promise<Opened>) {
  const { translate } = useTranslations()
  const [Opened, setOpened] = useState<Opened>()
  const [isOpen, setIsOpen] = useState(false)

  /** Answers whether it is open. */
  const open = async (): Promise<boolean> => {
    failure.clear()
    try {
      const loaded = await load()
      setOpened(() => loaded)
      setIsOpen(true)
      return true
    } catch {
      failure.show(translate('This didn’t open. Check your connection, then try again.'))
      return false
    }
  }
  return { Opened, isOpen, open, setIsOpen }
}

/** Menus bring more code than many a screen. One that loads like this takes a `triggerRef`. */
export const loadMenu = async () => (await import('./menu')).Menu

const failure = createFailureMessage()
