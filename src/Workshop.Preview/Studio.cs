using Engine.Desktop;

namespace Workshop.Preview;

/// A game that shows one model after the other, each in a scene and world of its own.
internal sealed class Studio(bool isFull) : IDisposable
{
    private const string Stage = "Stage";

    private readonly WindowHost _host = new(new Nowhere(), options: new("Preview") { IsOffscreen = true, Size = (72, 128), Quality = isFull ? Quality.Full : null });

    public Photo Take(string file, Shot shot)
    {
        var picture = new RenderTexture(shot.Size.Width, shot.Size.Height);
        var scenes = _host.Game.Scenes;
        var content = new Engine.Content(_host.Game.Log, Path.GetDirectoryName(Path.GetFullPath(file))!);
        var model = content.Load<Model>(Path.GetFileNameWithoutExtension(file));
        scenes.Register(Stage, () => new ModelScene(model, shot, picture));
        _host.Game.Do(() => scenes.Load(Stage, LoadMode.Single));
        while (scenes.Find(Stage) is null)
            _host.Step();
        _host.Step();
        var photo = _host.TakePhoto(picture);
        _host.Game.Do(() => scenes.Unload(Stage));
        _host.Step();
        return photo;
    }

    public void Dispose() => _host.Dispose();

    private sealed class Nowhere : SceneTemplate
    {
        public override void Build(Scene scene)
        {
        }
    }
}
