import { createContext, type ReactNode, useContext, useMemo, useState } from 'react';

interface UserContextValue {
  /** A staff member is signed in to a facility: the main stack may show. */
  user: boolean;
  setUser: (user: boolean) => void;
}

/** Empty outside a provider. */
export const UserContext = createContext<Partial<UserContextValue>>({});

export function UserProvider({ children }: { children: ReactNode }) {
  const [user, setUser] = useState(false);
  const value = useMemo(() => ({ user, setUser }), [user]);
  return <UserContext.Provider value={value}>{children}</UserContext.Provider>;
}

export function useUser(): Partial<UserContextValue> {
  return useContext(UserContext);
}
