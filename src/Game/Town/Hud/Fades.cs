using R3;

namespace Marrowby;

/// <summary>Waits for several parts of the HUD that fade at once.</summary>
internal static class Fades
{
    public static Promise<Unit> All(params Promise<Unit>[] fades)
    {
        var all = new Deferred<Unit>();
        var left = fades.Length;
        foreach (var fade in fades)
        {
            fade.Done(_ => End()).Disposed(End);
        }

        return all;

        void End()
        {
            if (--left == 0)
            {
                all.Resolve(Unit.Default);
            }
        }
    }
}
