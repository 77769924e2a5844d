import { ArrowDown, ArrowUp, Ellipsis, Trash2 } from 'lucide-react'
import { IconButton } from '~/kit/buttons/icon-button'
import type { IconShape } from '~/kit/icons/icon'
import { LazyMenu } from '~/kit/overlays/lazy-menu'
import { useTranslations } from '~/kit/translations'
import { useEditor } from '../../editor-context'
import type { BlockControls } from '../../editor-plugin'
import { focusAfterMenu } from './focus-after-menu'

export interface ObjectAction {
  label: string
  icon: IconShape
  isDisabled?: boolean
  isNegative?: boolean
  run(): void
}

interface Props {
  name: string
  blockProps: BlockControls
  actions: readonly ObjectAction[]
  isOnPicture: boolean
}

/** What can be done with an object of a text. */
export function ObjectMenu({ name, blockProps, actions, isOnPicture }: Props) {
  const { translate } = useTranslations()
  const { getEditorRef } = useEditor()
  const { moveBlock, canMoveBlock, removeBlock } = blockProps
  const backToText = (act: () => void) => () => {
    act()
    focusAfterMenu(() => getEditorRef()?.dom)
  }
  const moves = [
    { label: translate('Move up'), icon: ArrowUp, isDisabled: !canMoveBlock(-1), run: backToText(() => moveBlock(-1)) },
    {
      label: translate('Move down'),
      icon: ArrowDown,
      isDisabled: !canMoveBlock(1),
      run: backToText(() => moveBlock(1)),
    },
  ]
  const remove = { label: translate('Remove'), icon: Trash2, isNegative: true, run: backToText(removeBlock) }
  return (
    <ActionMenu
      title={name}
      groups={[actions, moves, [remove]]}
      renderButton={(trigger) => (
        <IconButton
          {...trigger}
          category={isOnPicture ? 'raised' : 'iconNeutral'}
          size="small"
          icon={Ellipsis}
          iconA11yMessage={translate('More about this: {{name}}', { name })}
        />
      )}
    />
  )
}

interface ActionMenuProps {
  title: string
  align?: 'start' | 'end'
  groups: readonly (readonly ObjectAction[])[]
  renderButton: Parameters<typeof LazyMenu>[0]['renderButton']
}

/** A menu whose entries say themselves what they do. */
export function ActionMenu({ title, align = 'end', groups, renderButton }: ActionMenuProps) {
  const items = groups.map((actions) => ({
    insertDivider: true,
    items: actions.map((action) => ({ ...action, value: action.label })),
  }))
  return (
    <LazyMenu
      title={title}
      align={align}
      items={items}
      onAction={(chosen) =>
        groups
          .flat()
          .find(({ label }) => label === chosen)
          ?.run()
      }
      renderButton={renderButton}
    />
  )
}
