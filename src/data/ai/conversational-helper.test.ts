import { expect, test } from 'vitest'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { conversationalHelper } from './conversational-helper'

test('the assistant is there only where the account has it and AI is on', async () => {
  const { data } = await startInstance({ as: jonas })
  expect(await conversationalHelper.checkFeatureSupported()).toBe(false)

  featureService.getFeatures()[PlatformEnums.Features.ConversationalAssistants.name] = true
  expect(await conversationalHelper.checkFeatureSupported()).toBe(true)
  data.settings.aiConfiguration = { isAIEnabled: false }
  expect(await conversationalHelper.checkFeatureSupported()).toBe(false)

  globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  expect(await conversationalHelper.checkFeatureSupported()).toBe(false)
})
