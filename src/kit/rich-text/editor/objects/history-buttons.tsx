import { Redo2, Undo2 } from 'lucide-react'
import { useTranslations } from '~/kit/translations'
import { useEditorState } from '../editor-context'
import type { createHistoryPlugin } from '../history-plugin'
import { ToolButton } from '../text/tool-button'

/** Phones have ways of their own, so there they wait behind "More". */
export function HistoryButtons({ history }: { history: ReturnType<typeof createHistoryPlugin> }) {
  const { translate } = useTranslations()
  const canUndo = useEditorState(history.canUndo)
  const canRedo = useEditorState(history.canRedo)
  return (
    <>
      <ToolButton icon={Undo2} label={translate('Undo')} disabled={!canUndo} isRare onPress={history.undo} />
      <ToolButton icon={Redo2} label={translate('Redo')} disabled={!canRedo} isRare onPress={history.redo} />
    </>
  )
}
