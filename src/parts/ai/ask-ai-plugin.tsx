import { ImagePlus, Sparkles } from 'lucide-react'
import { observable } from 'mobx'
import { observer } from 'mobx-react-lite'
import type { Ref } from 'react'
import { useEditor } from '~/kit/rich-text/editor/editor-context'
import { ActionMenu } from '~/kit/rich-text/editor/objects/frame/object-menu'
import { insertImageBlock } from '~/kit/rich-text/editor/objects/insert-object'
import { ToolButton } from '~/kit/rich-text/editor/text/tool-button'
import { colors } from '~/kit/styles/tokens'
import { modalService } from '~/platform/dialogs'
import { generateGuid } from '~/platform/guids'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { belowText } from './ai-card.css'
import { useGenerativeAiAvailability } from './generative-ai'
import { markWords, showCaret } from './helped-words'
import { HelpWithWords } from './writing-help'

/**
 * AI for a text with a large toolbar: a button for that, and a container in which the help with the words opens, below the text. Make one for
 * each editor, and put both inside it. They draw nothing for those who have no AI.
 */
export function createAskAIPlugin() {
  const help = observable<{ words?: string; wish?: string }>({ words: undefined, wish: undefined })
  return {
    /** Opens the help for a text that is still empty, maybe with the beginning of a wish. */
    askAI: (wish?: string): void => change(help, { words: '', wish }),

    AskAIToolbarButton: observer(function AskAIToolbarButton() {
      const editor = useEditor()
      const { generativeAIEnabled, isImageGenerationSupported } = useGenerativeAiAvailability()
      if (!generativeAIEnabled) return null
      const makePicture = async () => {
        const { doc, selection } = editor.getEditorState()
        const textSelection = doc.textBetween(selection.from, selection.to, '\n')
        const options = { autoLoad: false, textSelection, imageSize: 'largeLandscape' }
        const url = await modalService.ask({ component: 'cimMediaPromptModal', resolve: { options } })
        if (!url) return
        const images = [{ id: generateGuid(), url }]
        editor.setEditorState(insertImageBlock(editor.getEditorState(), { images }))
      }
      const label = t('EMPLOYEEAPP.AI.ACTIONS.ASK', 'Ask AI')
      const write = {
        label: t('EMPLOYEEAPP.AI.ACTIONS.ASK_TO_WRITE', 'Ask AI to write'),
        icon: Sparkles,
        run: () => change(help, { words: markWords(editor), wish: undefined }),
      }
      const picture = {
        label: t('EMPLOYEEAPP.AI.ACTIONS.ASK_FOR_MEDIA', 'Ask AI to generate media'),
        icon: ImagePlus,
        run: makePicture,
      }
      return (
        <ActionMenu
          title={label}
          align="start"
          groups={[isImageGenerationSupported ? [write, picture] : [write]]}
          renderButton={({ ref, onClick, ...trigger }) => (
            <ToolButton
              {...trigger}
              ref={ref as Ref<HTMLButtonElement>}
              icon={Sparkles}
              label={label}
              style={{ color: colors.aiPurple }}
              onPress={onClick}
            />
          )}
        />
      )
    }),

    AskAIContainer: observer(function AskAIContainer() {
      const editor = useEditor()
      return (
        help.words !== undefined && (
          <div ref={(panel) => void (panel && showCaret(editor))} className={belowText}>
            <HelpWithWords words={help.words} wish={help.wish} onClose={() => change(help, { words: undefined })} />
          </div>
        )
      )
    }),
  }
}
