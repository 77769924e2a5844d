/*
 * Draws a plus button that opens the given insertions as one group of a menu. ActionMenu supplies
 * the trigger's props; its click handler reaches ToolButton as onPress, and the ref is cast to
 * that of a button.
 */
import { Plus } from 'lucide-react'
import type { Ref } from 'react'
import { useTranslations } from '~/kit/translations'
import { ToolButton } from '../text/tool-button'
import { ActionMenu, type ObjectAction } from './frame/object-menu'

/** What can be added to a text, behind "+". */
export function InsertMenu({ insertions }: { insertions: readonly ObjectAction[] }) {
  const { translate } = useTranslations()
  return (
    <ActionMenu
      title={translate('Add something')}
      groups={[insertions]}
      renderButton={({ ref, onClick, ...trigger }) => (
        <ToolButton
          {...trigger}
          ref={ref as Ref<HTMLButtonElement>}
          icon={Plus}
          label={translate('Add something')}
          onPress={onClick}
        />
      )}
    />
  )
}
