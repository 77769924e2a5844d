import { ArrowLeft } from 'lucide-react'
import { useTranslations } from '~/kit/translations'
import { IconButton } from './icon-button'
import type { PressableProps } from './pressable'

/** At the start of a bar: to the page, or the list, that people came from. */
export function BackButton(properties: Pick<PressableProps, 'href' | 'onClick' | 'className'>) {
  const { translate } = useTranslations()
  return (
    <IconButton
      category="iconNeutral"
      size="small"
      icon={ArrowLeft}
      iconA11yMessage={translate('Back')}
      {...properties}
    />
  )
}
