import { Eye, EyeOff } from 'lucide-react'
import { t } from '~/platform/texts/texts'

/** In the menus of what can be off without being gone. */
export const enableAction = () => ({ value: 'enable', label: t('COMMON.ACTIONS.ENABLE', 'Enable'), icon: Eye })
export const disableAction = () => ({ value: 'disable', label: t('COMMON.ACTIONS.DISABLE', 'Disable'), icon: EyeOff })
