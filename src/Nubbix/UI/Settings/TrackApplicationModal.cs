using System.Numerics;
using Nubbix.UI.Debug;

namespace Nubbix.UI;

/// <summary>
/// Asks about tracking ahead of the operating system's own permission prompt. Desktops have no such prompt, so only the debug panel opens this modal, and both
/// buttons just close it.
/// </summary>
public sealed class TrackApplicationModal : DefaultModal
{
    public static RectNode Template()
    {
        var modal = new TrackApplicationModal();
        var allow = TextButton.Template("Allow", "tracking/allow", Look.Energy).In(0, -130);
        modal.AddCloseButton(allow.Get<Button>()!);
        return modal.BuildHeld(Peek.Watching, "tracking/title", new Vector2(600, 440), hasCross: true, BodyText("tracking/story", new Vector2(500, 140), 20), allow);
    }
}

public static class TrackApplicationModalInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<TrackApplicationModal>(NavigatorId.RootModals, TrackApplicationModal.Template);
        container.AddTexts(("tracking/title", "Adverts for you"), ("tracking/story", "May adverts use what you do in other apps, so that they suit you?"), ("tracking/allow", "Allow"));
        container.Value(new DebugRow("Tracking", ("question", () => container.Resolve<QueueNavigator>(NavigatorId.RootModals).Enqueue<TrackApplicationModal>())));
    }
}
