import { Sparkles } from 'lucide-react'
import { Button } from '~/kit/buttons/button'
import { wideStack, wrappingRow } from '~/kit/styles/arranging.css'
import type { Screens } from '~/parts/screens/screen-registry'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { openButton } from './ai-card.css'
import { AiTextButton } from './ai-text-button'
import { useGenerativeAiAvailability } from './generative-ai'
import { ImagePrompt } from './image-prompt'

/** Lets a picture be made, on a page of whoever mounts it. */
export const MediaPrompt = ({ options, onSubmit, onClose }: Screens['mediaPrompt']) => (
  <ImagePrompt options={options} onSubmit={onSubmit} onCancel={onClose}>
    {({ form, buttons }) => (
      <div className={wideStack}>
        {form}
        <div className={wrappingRow}>{buttons}</div>
      </div>
    )}
  </ImagePrompt>
)

/** Help with a text, for those who have it. */
export function AiButtonGenerateText(properties: Screens['aiButtonGenerateText']) {
  const { generativeAIEnabled } = useGenerativeAiAvailability()
  return generativeAIEnabled ? <AiTextButton {...properties} /> : null
}

/** A picture for what somebody writes, for those who have it. A longer text is all that it takes. */
export function AiButtonGenerateMedia({ options = {}, onSubmit }: Screens['aiButtonGenerateMedia']) {
  const numberOfWords = options.textSelection?.match(/\S+/g)?.length
  const { isImageGenerationSupported, canAutoGenerateImage } = useGenerativeAiAvailability({ numberOfWords })
  if (!isImageGenerationSupported) return null
  const makePicture = async () => {
    const resolve = { options: { autoLoad: canAutoGenerateImage, ...options } }
    const address = await modalService.ask({ component: 'cimMediaPromptModal', resolve })
    if (address) onSubmit(address)
  }
  return (
    <Button category="ai" size="small" icon={Sparkles} className={openButton} onClick={makePicture}>
      {t('LIBRARY.ACTIONS.MAKE_PICTURE', 'Have a picture made')}
    </Button>
  )
}
