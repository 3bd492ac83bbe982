namespace Nubbix.Migrations;

/// <summary>Brings data of earlier versions forward, once.</summary>
public abstract class Migration
{
    /// <summary>The version that stores the data in the new way.</summary>
    public abstract Version TargetVersion { get; }

    public abstract void Migrate();
}
