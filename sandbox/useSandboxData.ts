import { useEffect, useState } from 'react';

export function useSandboxData<T>(name: 'calls' | 'people'): T | undefined {
  const [answer, setAnswer] = useState<T>();
  useEffect(() => {
    fetch(`/sandbox/${name}`)
      .then((response) => response.json())
      .then(setAnswer);
  }, [name]);
  return answer;
}
