const pictures = ['hills', 'sea', 'town', 'leaves', 'planes', 'kites'] as const

export const placeholderHelper = {
  /** The address of a drawn picture, in the page's folder, for a post that has none. Each post keeps its own. */
  getBannerPlaceholder(id = ''): string {
    const sum = [...id].reduce((total, letter) => (total * 31 + letter.charCodeAt(0)) % 9973, 7)
    return `images/post-pictures/${pictures[sum % pictures.length]}.svg`
  },
}
