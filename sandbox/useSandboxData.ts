import { useEffect, useState } from 'react';

/** What the sandbox answers under that name, once it has. */
export function useSandboxData<T>(name: 'calls' | 'people'): T | undefined {
  const [answer, setAnswer] = useState<T>();
  useEffect(() => {
    fetch(`/sandbox/${name}`)
      .then((response) => response.json())
      .then(setAnswer);
  }, [name]);
  return answer;
}
