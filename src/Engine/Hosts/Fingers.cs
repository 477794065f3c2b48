using SDL;

namespace Marrowby.Engine;

/// <summary>Numbers the fingers on a touch screen: each takes the lowest free number; a pressed mouse holds 0.</summary>
internal sealed class Fingers
{
    private readonly SDL_FingerID?[] held = new SDL_FingerID?[10];

    public bool IsMouseDown { get; set; }

    public int Take(SDL_FingerID id)
    {
        for (var i = IsMouseDown ? 1 : 0; i < held.Length; i++)
        {
            if (held[i] is not null)
            {
                continue;
            }

            held[i] = id;
            return i;
        }

        return -1;
    }

    public int Find(SDL_FingerID id) => Array.IndexOf(held, id);

    public int Free(SDL_FingerID id)
    {
        var finger = Find(id);
        if (finger >= 0)
        {
            held[finger] = null;
        }

        return finger;
    }
}
