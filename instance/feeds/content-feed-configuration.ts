/*
 * Declares the configuration that content feeds start with and registers it as a setting, whose
 * key it also adds to the settings type.
 */
import { setting } from '../core/data'
import type { ServerContentFeedConfiguration, SettingEntry } from '~/data/feeds/feed-configuration'

/**
 * Insight, narration and generative AI share this one object, so a change made to it in place
 * shows in all three.
 */
const on: SettingEntry = { value: 'On', currentValue: 'On', defaultValue: 'Off', isReadOnly: false }

declare module '../core/data' {
  interface Settings {
    contentFeedConfiguration: ServerContentFeedConfiguration
  }
}

export const usualFeedConfiguration: ServerContentFeedConfiguration = {
  // Nobody has settled yet who may make a community private, or manage its members.
  community: { createPermission: { minimumRole: 'Publisher', users: [] } },
  reportedPost: { postReportThreshold: 3, postReportWorkflow: 'FlagPost' },
  insight: on,
  narration: on,
  generativeAI: on,
  translationLanguageKeys: ['en', 'de', 'pt', 'tr', 'sv'],
}

export const contentFeedConfiguration = setting('contentFeedConfiguration', usualFeedConfiguration)
