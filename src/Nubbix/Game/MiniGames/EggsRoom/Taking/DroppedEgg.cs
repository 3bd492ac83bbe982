using System.Numerics;
using Nubbix.Game.Services.LootBoxes;

namespace Nubbix.Game.MiniGames.EggsRoom.Taking;

/// <summary>One of the player's eggs, lying on the floor of the egg room.</summary>
public sealed class DroppedEgg(LootBoxType type) : Component
{
    /// <summary>Collision layer of the eggs that can be picked up.</summary>
    public const string Layer = "DroppedEggs";

    public const float Size = 0.85f;

    public LootBoxType LootBoxType => type;
    public Body Body => Node.Get<Body>()!;

    public static Node Create(Content content, LootBoxConfig config)
    {
        var model = BuildModel(content, config);
        // offset the model so that the egg is dragged by its centre
        model.Position = -Vector3.UnitY;
        return new Node("Egg", model, new DroppedEgg(config.Type), new Body(Form.Capsule(0.68f, 2)) { Layer = Layer }) { Scale = new Vector3(Size) };
    }

    /// <summary>Builds only the egg's model, in its printed foil, with the origin at the bottom.</summary>
    public static Node BuildModel(Content content, LootBoxConfig config)
    {
        var model = content.Load<Model>("models/eggs/small").Build();
        model.GetInChildren<MeshRenderer>().First().Material = FoilMaterial.Small(content, config);
        return model;
    }
}
