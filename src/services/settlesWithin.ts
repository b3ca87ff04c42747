/** Whether it ends within that time, well or badly: for whoever doesn't want to wait longer. */
export async function settlesWithin(msec: number, work: Promise<unknown>): Promise<boolean> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const isTooLate = new Promise<boolean>((resolve) => {
    timer = setTimeout(() => resolve(false), msec);
  });
  const isOver = () => true;
  try {
    return await Promise.race([work.then(isOver, isOver), isTooLate]);
  } finally {
    clearTimeout(timer);
  }
}
