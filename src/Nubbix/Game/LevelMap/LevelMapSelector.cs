using System.Numerics;

namespace Nubbix.Game.LevelMap;

/// <summary>Makes a level's sign hop when the player taps the level. Taps are ignored during the level-up sequence.</summary>
public sealed class LevelMapSelector(Scene scene, Camera camera, LevelMapFlowStarter flow)
{
    public void Select(Vector2 place)
    {
        if (flow.IsFlowShown && scene.World.Hit(camera.ScreenRay(place), Level.Layer) is { } hit)
            hit.Collider.Node.GetInParents<Level>()!.ShowLevelScreen();
    }
}
