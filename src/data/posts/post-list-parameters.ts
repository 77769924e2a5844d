/**
 * What narrows a list of posts or pages: the same names in the address of the list and in what is sent to the server.
 * Several values of one go with commas.
 */
export interface PostListParameters {
  search?: string
  sort?: string
  /** Kinds as people know them, such as "Post" and "Page": see `post-filter.ts`. */
  postTypes?: string
  /** Of `PostEnums.Status`; of reports, "pending", "allowed" or "removed". */
  status?: string
  tags?: string
  authorIds?: string
  feedIds?: string
  connectorIds?: string
  connectorStatus?: string
  filterByLanguageKeys?: string
  /** Moments. A range has both its ends. */
  startUpdatedAt?: string
  endUpdatedAt?: string
  startCreatedAt?: string
  endCreatedAt?: string
  startPublishedAt?: string
  endPublishedAt?: string
}
