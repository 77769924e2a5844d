import { observable, runInAction } from 'mobx'
import { contentIntelligenceApiService } from '~/data/ai/content-intelligence-api-service'
import type { MadePicture } from '~/data/ai/image-client'
import { readRefusal } from '~/platform/requests/failure-texts'
import { latest } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'

/** The pictures that are made for somebody. They stay until there are others. */
export function createPictureGeneration() {
  const generate = latest(contentIntelligenceApiService.generateImages)
  const pictures = observable({
    isMaking: false,
    made: [] as MadePicture[],
    error: undefined as string | undefined,

    async make(...wish: Parameters<typeof generate>): Promise<void> {
      set({ isMaking: true, error: undefined })
      try {
        const { imageLibraryContents: made = [] } = await generate(...wish)
        set({ isMaking: false, made })
      } catch (failure) {
        const error = t('EMPLOYEEAPP.AI.ERRORS.IMAGE', 'Failed to generate image. Please try again later.')
        set({ isMaking: false, error: readRefusal(failure) ?? error })
      }
    },
    stop(): void {
      generate.cancel()
      set({ isMaking: false })
    },
  })
  const set = (state: Partial<typeof pictures>) => runInAction(() => void Object.assign(pictures, state))
  return pictures
}
