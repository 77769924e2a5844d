import type { FullZone, TemplateZone } from '~/data/playlists/device-template'
import type { Playlist, PlaylistItem, PlaylistSource, TagRuleTemplate } from '~/data/playlists/playlist'
import type { PlayoutProperty, TagRule } from '~/data/playlists/playout-property'
import { registerDialogs } from '~/platform/dialogs'
import type { Dayparting } from '~/platform/time/dayparting'

export interface PlayoutPropertiesModel {
  /** A copy of the playlist's item. */
  item?: Partial<PlaylistItem>
  channel?: Pick<Playlist, 'id' | 'name'> & Partial<Playlist>
  zone?: FullZone | TemplateZone
  /** The values of a whole channel, which everything in it follows. */
  context?: { value: 'channel' }
  showAudio?: boolean
  /** False for what has neither a time nor a place of its own. */
  showScheduling?: boolean
  /** Stays as it is. */
  playoutProperties: PlayoutProperty
  inheritedPlayoutProperties?: PlayoutProperty
}

export interface FolderFiltersModel {
  /** Stays as it is. */
  folder: PlaylistSource
  /** Whose displays can play it. */
  channelId?: string
  inheritedPlayoutProperties?: PlayoutProperty
}

export interface CustomTagRulesModel {
  channelId?: string
  /** Rules of one item. */
  tagRules?: TagRule[]
  /** Or a saved set of them, which others may use too. */
  template?: Pick<TagRuleTemplate, 'id' | 'name' | 'tagRules'>
}

interface DaypartingModel {
  /** Stays as it is. */
  daypartings: readonly Dayparting[]
  options?: { title?: string; placeholder?: string }
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Answers the new hours. Also for what isn't a playlist: the hours of a display, the times when a room can be booked. */
    daypartingModal: { resolve: { model: DaypartingModel }; result: Dayparting[] }
    /** Answers the new properties. */
    playoutPropertiesModal: { resolve: PlayoutPropertiesModel; result: PlayoutProperty }
    /** Answers the folder with its new filters and properties. */
    playlistFolderFiltersModal: { resolve: FolderFiltersModel; result: PlaylistSource }
    /** Answers the saved template, or the rules for one item; nothing when the template was deleted. */
    razPlayoutCustomTagRulesModal: {
      resolve: { model: CustomTagRulesModel }
      result: { template?: TagRuleTemplate; tagRules?: TagRule[] } | undefined
    }
    razTagRuleModal: { resolve: { model: { tagRule?: TagRule } }; result: TagRule }
    /** Asks for a name that no other template has. */
    razTagRuleNameModal: { resolve: { model: { name?: string } }; result: string }
    /** "saveAll", or the name of a new template; to delete, any answer is a yes. */
    razTagRuleTemplateConfirmation: {
      resolve: { model: Pick<TagRuleTemplate, 'id' | 'name'>; isDelete?: boolean }
      result: 'saveAll' | { name: string }
    }
  }
}

registerDialogs({
  daypartingModal: () => import('./dayparting-dialog'),
  playoutPropertiesModal: () => import('./playout-properties-dialog'),
  playlistFolderFiltersModal: () => import('./folder-filters-dialog'),
  razPlayoutCustomTagRulesModal: () => import('./tag-rules/custom-rules-dialog'),
  razTagRuleModal: () => import('./tag-rules/tag-rule-dialog'),
  razTagRuleNameModal: () => import('./tag-rules/rule-name-dialog'),
  razTagRuleTemplateConfirmation: () => import('./tag-rules/rule-change-confirmation'),
})
