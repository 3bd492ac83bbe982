namespace Nubbix.UI.Filming;

/// <summary>An alert that tells the player that the webcam sees no face. A tap on it or Escape closes it.</summary>
public sealed class VideoRecorderCameraFieldAlert : QueueScreen
{
    public required NoFaceVisibleNotification Notice { get; init; }

    public static RectNode Template()
    {
        var notice = NoFaceVisibleNotification.Template().On(360, 260);
        notice.Add(new Button());
        notice.Add(new BackButton());
        return new RectNode("Camera field", new VideoRecorderCameraFieldAlert { Notice = notice.Get<NoFaceVisibleNotification>()! }, notice).Stretch();
    }

    public override void OnAppear(Action? onComplete) => Notice.Show().OnDone(() => onComplete?.Invoke());
    public override void OnDisappear(Action? onComplete) => Notice.Hide().OnDone(() => onComplete?.Invoke());

    protected override void OnStart() => Notice.Node.Get<Button>()!.Clicked += () => Navigator.CreateCloseRequest(this);
}
