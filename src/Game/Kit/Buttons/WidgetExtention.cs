using Marrowby.Engine;
using R3;

namespace Marrowby;

public static class WidgetExtention
{
    /// <summary>One value for each click, for as long as somebody listens.</summary>
    public static Observable<Unit> AsObservable(this Button button) => Listen(button.Click);

    /// <summary>One value for each change.</summary>
    public static Observable<Unit> AsObservable(this Toggle toggle) => Listen(toggle.Change);

    private static Observable<Unit> Listen(EventList events) => Observable.FromEvent(events.Add, events.Remove);
}
