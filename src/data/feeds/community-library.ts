/** The files of a community. Each has one library at most. */
export interface CommunityLibrary {
  id: string
  /** Who keeps the files: "Orvanti", "SharePoint" or "GoogleDrive". */
  type?: string
  name: string
  /** What members may do. Whoever runs the community, or helps there, changes files in any case. */
  permission?: LibraryPermission
  createdAt?: string
}

export type LibraryPermission = 'Read' | 'Write'
