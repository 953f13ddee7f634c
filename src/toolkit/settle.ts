/**
 * For what has just opened or been uncovered: it takes no touch for a moment, as the second tap of a double tap is meant
 * for what was there before.
 */
export const settle = (box: HTMLElement) =>
  void box.animate({ pointerEvents: ['none', 'none'] }, { id: 'settle', duration: 300 })
