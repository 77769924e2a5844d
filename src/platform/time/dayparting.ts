/** Times of some days in the week, such as "monday". A block that ends when it starts lasts all day. */
export interface Dayparting {
  startTime: string
  endTime: string
  days: string[]
}
