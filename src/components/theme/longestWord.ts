/** How many letters cannot be broken over two lines. Chinese and Japanese break anywhere. */
export const lettersOfLongestWord = (text: string): number =>
  Math.max(...text.split(/[\s/-]|[\u3000-\u9fff]/).map((word) => word.length));
