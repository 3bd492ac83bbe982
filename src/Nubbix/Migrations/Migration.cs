namespace Nubbix.Migrations;

/// Brings data of earlier versions forward, once.
public abstract class Migration
{
    /// The version that stores the data in the new way.
    public abstract Version TargetVersion { get; }

    public abstract void Migrate();
}
