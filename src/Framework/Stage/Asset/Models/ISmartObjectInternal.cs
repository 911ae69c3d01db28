/*
 * Lets code of this assembly instantiate a handle's object, under a parent if wanted.
 */
namespace Quorvel.Stage.Core.Asset.Models;

interface ISmartObjectInternal
{
    SmartObject? Instantiate(SmartTransform? parent = null, bool worldPositionStay = false);
}
