/** Shares something that runs: it starts with its first user and stops with the last. */
export function whileUsed(start: () => () => void): () => () => void {
  const users = new Set<object>();
  let stop = () => {};
  return () => {
    const user = {};
    users.add(user);
    if (users.size === 1) stop = start();
    return () => {
      if (users.delete(user) && !users.size) stop();
    };
  };
}
